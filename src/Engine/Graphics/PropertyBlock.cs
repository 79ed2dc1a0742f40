namespace Vantor.Engine;

/// <summary>
/// Shader values of a single renderer, which override those of its material. To change some of them and keep the others, read the
/// block from the renderer, change it, and write it back.
/// </summary>
public sealed class PropertyBlock : ShaderValues;
