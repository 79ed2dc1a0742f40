namespace Vantor.Game.RenderInstantiate;

/// <summary>A part of a template: what it shows, and its node there.</summary>
public sealed record RenderObjectRaw(REID reid, Transform uTrans);
