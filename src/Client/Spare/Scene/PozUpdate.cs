namespace Vantor.Render;

/// <summary>Passes the object's position and size to its material, so that the pattern stays fixed in the world while the object moves.</summary>
[ForContent]
public sealed class PozUpdate : Component
{
    private static readonly PropertyId _offset = "_offset";
    private static readonly PropertyId _zoom = "_zoom";

    /// <summary>Width of the mesh at a scale of 1.</summary>
    public float planeSize = 10;

    private Material? myMt;

    protected override void Created()
    {
        var renderer = GetComponent<MeshRenderer>();
        myMt = renderer == null ? null : renderer.Material;
    }

    protected override void Frame()
    {
        if (myMt != null)
        {
            myMt.SetVector(_offset, new Vector4(Transform.Position.X, 0, Transform.Position.Z, 0));
            myMt.SetFloat(_zoom, Transform.LocalScale.X * planeSize);
        }
    }
}
