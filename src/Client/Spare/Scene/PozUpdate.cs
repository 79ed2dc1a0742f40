namespace Vantor.Render;

/// <summary>Tells its material where the object is, so that a pattern stays where it lies in the world.</summary>
public sealed class PozUpdate : Component
{
    private static readonly PropertyId _offset = "_offset";
    private static readonly PropertyId _zoom = "_zoom";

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
