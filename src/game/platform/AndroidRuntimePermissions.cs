/*
 * Declares the states of a permission, and asks for none itself.
 */
namespace Glimmerix.Platforms;

[Unbuilt]
public static class AndroidRuntimePermissions
{
    public enum Permission { Denied, Granted, ShouldAsk }
}
