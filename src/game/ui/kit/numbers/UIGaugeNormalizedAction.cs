namespace Glimmerix.Ui.Kit;

/// <summary>Moves a value between 0 and 1 to a target, with its own time and curve for each direction. It draws nothing.</summary>
public sealed partial class UIGaugeNormalizedAction : Component
{
    public enum ACTION_STATE
    {
        None,

        /// <summary>The value rises.</summary>
        Add,

        /// <summary>The value falls.</summary>
        Erase,
    }

    /// <summary>The seconds from 0 to 1, and the exponent of the curve. Above 1 the value starts slowly.</summary>
    public float ActionSecTimeFullLengthAdd = 2, ActionAccelAdd = 1.5f;
    public float ActionSecTimeFullLengthErase = 4, ActionAccelErase = 1.5f;

    public float ActionSecTimeStart { get; private set; }
    public float ActionSecTimeLength { get; private set; }

    public float ValueSource { get; private set; }
    public float ValueDelta => Math.Abs(ValueDestination - ValueSource);
    public float ValueDestination { get; private set; }
    public float Value { get; private set; }
    public ACTION_STATE State { get; private set; }

    public bool IsAction => State != ACTION_STATE.None;
    public float ActionSecTimeFullLength => State == ACTION_STATE.Add ? ActionSecTimeFullLengthAdd : ActionSecTimeFullLengthErase;
    public float ActionAccel => State == ACTION_STATE.Add ? ActionAccelAdd : ActionAccelErase;

    public void Set(float value)
    {
        ValueSource = ValueDestination = Value = value;
        ActionSecTimeStart = 0;
        ActionSecTimeLength = 0;
        State = ACTION_STATE.None;
    }

    /// <summary>Sets the value to its target.</summary>
    public void Stop() => Set(ValueDestination);

    /// <summary>Starts to move to a target. Returns false if the value is there immediately.</summary>
    public bool Play(float value, float curSecTime)
    {
        if (value == Value && value == ValueDestination)
        {
            Stop();
            return false;
        }

        State = value > Value ? ACTION_STATE.Add : ACTION_STATE.Erase;
        (ValueSource, ValueDestination) = (Value, value);
        float seconds = ActionSecTimeFullLength * ValueDelta;
        if (seconds == 0 || ActionAccel == 0)
        {
            Stop();
            return false;
        }

        (ActionSecTimeStart, ActionSecTimeLength) = (curSecTime, seconds);
        return true;
    }

    public void Update_(float curSecTime)
    {
        if (!IsAction)
            return;

        float part = (curSecTime - ActionSecTimeStart) / ActionSecTimeLength;
        if (part >= 1)
            Stop();
        else
            Value = ValueSource + (ValueDestination - ValueSource) * MathF.Pow(Math.Max(0, part), ActionAccel);
    }
}
