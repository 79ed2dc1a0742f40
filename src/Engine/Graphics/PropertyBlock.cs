namespace Vantor.Engine;

/// <summary>
/// Values for one renderer that override its material without copying it. Read it from the renderer, change what you
/// need and write it back: what was set earlier stays.
/// </summary>
public sealed class PropertyBlock : ShaderValues;
