using System.Runtime.CompilerServices;

namespace Vantor.BattleEngine;

// Arrays of fixed length. A struct with such a field contains the elements themselves.

[InlineArray(3)]
public struct Array3<T>
{
    private T _first;
}

[InlineArray(4)]
public struct Array4<T>
{
    private T _first;
}

[InlineArray(5)]
public struct Array5<T>
{
    private T _first;
}

[InlineArray(8)]
public struct Array8<T>
{
    private T _first;
}

[InlineArray(10)]
public struct Array10<T>
{
    private T _first;
}

[InlineArray(20)]
public struct Array20<T>
{
    private T _first;
}
