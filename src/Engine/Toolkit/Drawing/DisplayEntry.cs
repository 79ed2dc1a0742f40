namespace Vantor.Engine;

/// <summary>An entry in the drawing order of the interface: either a graphic's item or a 3D object that stands between graphics.</summary>
internal readonly record struct DisplayEntry(DisplayItem? Item, Renderer? Renderer, Canvas Root, int Order, int Sequence);
