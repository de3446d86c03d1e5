namespace Glimmerix.Engine;

/// <summary>
/// A key by its place on the keyboard, whatever is printed on it. The lanes of a song use these. The names are those of an English
/// keyboard, and the numbers are those that keyboards report.
/// </summary>
public enum KeyPosition
{
    None = 0,
    A = 4, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Space = 44,
}
