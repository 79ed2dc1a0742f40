namespace Vantor.Game.RenderInstantiate;

/// <summary>A part of a model: one visible mesh. All copies of the model share this record.</summary>
/// <param name="reid">The render element id, which stands for the mesh with its material.</param>
/// <param name="uTrans">The node with the mesh, in the template from which the copies are made.</param>
public sealed record RenderObjectRaw(REID reid, Transform uTrans);
