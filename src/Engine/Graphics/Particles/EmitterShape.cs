namespace Vantor.Engine;

/// <summary>The shape in which particles start. Its extent is the emitter's size.</summary>
public enum EmitterShape
{
    Point,
    Ball,
    Box,

    /// <summary>Anywhere in a horizontal disc.</summary>
    Disc,

    /// <summary>On the edge of a horizontal disc.</summary>
    Ring,
}
