namespace Glimmerix.Net;

public enum PositionType { VOCAL, DANCE, RHYTHM }

/// <summary>Whether artists of a type are listed.</summary>
public enum ArtistViewType { EXPOSE, EXISTING_CONTENT_EXPOSE, UNEXPOSE, MAX }

/// <summary>Whether new cards of an artist type appear in packs.</summary>
public enum ArtistCardAppearType { APPEAR, EXISTING_CONTENT_APPEAR, NOT_APPEAR, MAX }

/// <summary>Whether cards of an artist type count in the card book.</summary>
public enum ArtistCardBookScoreType { APPLY_ALL, EXISTING_CARD_APPLY, UNAPPLIED, MAX }
