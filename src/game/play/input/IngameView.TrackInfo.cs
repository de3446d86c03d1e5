namespace Glimmerix.Play;

public sealed partial class IngameView
{
    /// <summary>The state of one lane in this frame. Notes are judged only by this.</summary>
    public sealed class TrackInfo
    {
        public enum TRACK_STATE
        {
            /// <summary>The chart doesn't use this lane.</summary>
            None = -1,
            Idle,

            /// <summary>A finger has just come down on it.</summary>
            UseBegan,

            /// <summary>A finger has just slid onto it from another lane.</summary>
            UseMoved,
            Use,

            /// <summary>Its finger has slid away.</summary>
            Lost,

            /// <summary>Its finger was lifted.</summary>
            End,
        }

        public TRACK_STATE State { get; private set; } = TRACK_STATE.None;
        public IngameTouch? Touch { get; private set; }

        /// <summary>Whether the lane has already judged a note in this frame.</summary>
        public bool HasJudged { get; set; }

        public bool IsHeld => State is TRACK_STATE.UseBegan or TRACK_STATE.UseMoved or TRACK_STATE.Use;

        public void Set(TRACK_STATE state, IngameTouch? touch = null) => (State, Touch) = (state, touch);
    }
}
