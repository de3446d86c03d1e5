namespace Glimmerix.Net;

/// <summary>Marks a member that contains the number of a text. The server checks these numbers in its tables.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class LocaleCodeAttribute : Attribute;
