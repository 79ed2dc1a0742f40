namespace Vantor.Engine;

/// <summary>Copies of one mesh that the graphics card draws in one go.</summary>
internal readonly record struct DrawCall(Mesh Mesh, Material Material, ShaderValues? Block, int First, int Count, bool IsMirrored);
