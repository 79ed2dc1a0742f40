namespace Vantor.Battle.Pools;

/// <summary>Empty objects, on which models can hang that are still being loaded.</summary>
public sealed class EobjPool(Transform? hierarchyParent) : ObjectPool<Transform>
{
    private readonly Transform pool = new SceneObject("EObjPool", new Transform(), hierarchyParent).Transform;

    /// <summary>Whoever asks for it destroys it.</summary>
    public Transform New_EObj() => CreateInstance();

    protected override Transform CreateInstance()
    {
        var made = new SceneObject("E_Obj", new Transform(), pool);
        made.SetActive(false);
        return made.Transform;
    }
}
