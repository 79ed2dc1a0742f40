namespace Vantor.Engine;

/// <summary>One thing that the interface shows: a graphic's item, or a 3D thing that stands between graphics.</summary>
internal readonly record struct DisplayEntry(DisplayItem? Item, Renderer? Thing, Canvas Root, int Order, int Sequence);
