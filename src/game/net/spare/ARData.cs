namespace Glimmerix.Net;

/// <summary>Rows of the camera pictures, which have no table yet.</summary>
public sealed class ARData : IAsset;

/// <inheritdoc cref="ARData"/>
public sealed class ARQuizData : IAsset;
