namespace Glimmerix.Engine;

/// <summary>Marks a member whose subsystem is yet to come: it answers success and empty values. <c>./test unbuilt</c> lists them.</summary>
[AttributeUsage(AttributeTargets.All, Inherited = false)]
public sealed class UnbuiltAttribute : Attribute;
