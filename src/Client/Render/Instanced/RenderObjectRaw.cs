namespace Vantor.Game.RenderInstantiate;

/// <summary>One visible mesh of a model of which many copies are drawn at once. All copies share this record.</summary>
/// <param name="reid">The render element id, which stands for the mesh with its material.</param>
/// <param name="uTrans">The node with the mesh, in the template from which the copies are made.</param>
public sealed record RenderObjectRaw(REID reid, Transform uTrans);
