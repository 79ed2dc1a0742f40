namespace Vantor.Engine;

/// <summary>Where particles begin, within the emitter's size.</summary>
public enum EmitterShape
{
    Point,
    Ball,
    Box,

    /// <summary>Flat, anywhere in it.</summary>
    Disc,

    /// <summary>Flat, on its edge.</summary>
    Ring,
}
