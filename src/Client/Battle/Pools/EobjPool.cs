namespace Vantor.Battle.Pools;

/// <summary>Empty objects that carry effects whose models come later.</summary>
public sealed partial class EobjPool(Transform hierarchyParent) : ObjectPool<Transform>
{
    private readonly Transform pool = new SceneObject("EObjPool (0)", new Transform(), hierarchyParent).Transform;

    /// <summary>A new one. It goes with its effect.</summary>
    public Transform New_EObj() => CreateInstance();

    protected override Transform CreateInstance()
    {
        var carrier = new SceneObject("E_Obj", new Transform(), pool);
        carrier.SetActive(false);
        return carrier.Transform;
    }
}
