namespace Vantor.Battle.Pools;

/// <summary>
/// Creates empty objects as parents of effects, so that an effect has an object while its model is still loading. At present, the objects aren't reused.
/// </summary>
public sealed partial class EobjPool(Transform hierarchyParent) : ObjectPool<Transform>
{
    private readonly Transform pool = new SceneObject("EObjPool (0)", new Transform(), hierarchyParent).Transform;

    /// <summary>Creates an empty object, which is destroyed together with its effect.</summary>
    public Transform New_EObj() => CreateInstance();

    protected override Transform CreateInstance()
    {
        var carrier = new SceneObject("E_Obj", new Transform(), pool);
        carrier.SetActive(false); // until the model is loaded
        return carrier.Transform;
    }
}
