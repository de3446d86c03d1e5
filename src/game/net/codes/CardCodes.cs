namespace Glimmerix.Net;

public enum CardGrade { EMPTY = -1, C, B, A, S, R, NON }

/// <summary>The state of a live-theme card's sound or video.</summary>
public enum LiveThemeItemState { NONE, OFF, ON }
