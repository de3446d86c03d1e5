using Glimmerix.Ui.Kit;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.App;

public sealed partial class IngameAutoSync
{
    /// <summary>The marker of one note. It follows the note, stops where that is judged, and shows how far off the tap was.</summary>
    public sealed class SyncNote
    {
        public required UICache Base, Note, Stop, Check;
        public required Clip TimingAppear, TimingDisappear;

        /// <summary>Whole seconds with the sign, and hundredths of a second.</summary>
        public required UINumber TimingPos, TimingNeg;

        public bool IsTimingAppear { get; private set; }

        /// <summary>Seconds by which the last usable tap came late.</summary>
        public float DeltaSec { get; private set; }

        /// <summary>Whether the last judgement was usable.</summary>
        public bool IsValid { get; private set; }

        public void Hide() => Show(null);
        public void ShowNote() => Show(Note);
        public void ShowStop() => Show(Stop);
        public void ShowCheck() => Show(Check);

        void Show(UICache? shown)
        {
            foreach (UICache part in (ReadOnlySpan<UICache>)[Note, Stop, Check])
                part.SetActive(part == shown);
        }

        public float Height
        {
            get => (float)Base.transform!.LocalPosition.Y;
            set => Base.transform!.LocalPosition = Base.transform.LocalPosition with { Y = value };
        }

        /// <param name="t01">0 at the start of its way, 1 on the line.</param>
        public void SetPos(float t01) => Height = SyncStart + (SyncCenter - SyncStart) * t01;

        public void Invalid() => IsValid = false;

        public void PlayTimingAppear(float deltaSec)
        {
            ShowSeconds(TimingPos, TimingNeg, deltaSec);
            Base.PlayAnimation(TimingAppear.Name);
            DeltaSec = deltaSec;
            IsValid = true;
            IsTimingAppear = true;
        }

        public void PlayTimingDisappear()
        {
            Base.PlayAnimation(TimingDisappear.Name);
            IsTimingAppear = false;
        }
    }

    static void ShowSeconds(UINumber whole, UINumber hundredths, float seconds)
    {
        float size = Math.Abs(seconds);
        whole.SelectedSign = seconds < 0 ? 1 : 0;
        whole.ForceSetValue((uint)size);
        hundredths.ForceSetValue((uint)((size - (uint)size) * 100));
    }
}
