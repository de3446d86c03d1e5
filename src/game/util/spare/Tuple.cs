/*
 * Groups two to four values that are equal when each member is.
 */
namespace Glimmerix.Util;

public readonly record struct Tuple<T1, T2>(T1 _1, T2 _2);
public readonly record struct Tuple<T1, T2, T3>(T1 _1, T2 _2, T3 _3);
public readonly record struct Tuple<T1, T2, T3, T4>(T1 _1, T2 _2, T3 _3, T4 _4);
