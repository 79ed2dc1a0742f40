namespace Vantor.Game.RenderInstantiate;

/// <summary>A part of a template: the id of its render element, and its node in the template.</summary>
public sealed record RenderObjectRaw(REID reid, Transform uTrans);
