namespace Glimmerix.Engine;

/// <summary>
/// A key by where it lies, whatever is printed on it: for keys that are played rather than typed. The names are those of an English
/// keyboard, the numbers those that keyboards report.
/// </summary>
public enum KeyPosition
{
    None = 0,
    A = 4, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Space = 44,
}
