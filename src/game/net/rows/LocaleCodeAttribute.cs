namespace Glimmerix.Net;

/// <summary>Marks what holds the number of a text. The server's check of the tables goes by it.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class LocaleCodeAttribute : Attribute;
