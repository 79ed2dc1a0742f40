namespace Vantor.Engine;

/// <summary>An entry in the drawing order of the interface: a graphic, or a 3D object between graphics.</summary>
/// <param name="Order">The sorting order. Entries with a higher order are drawn later, over the others.</param>
/// <param name="Sequence">Position in the hierarchy, which decides between entries with the same order.</param>
internal readonly record struct DisplayEntry(DisplayItem? Item, Renderer? Renderer, Canvas Root, int Order, int Sequence);
