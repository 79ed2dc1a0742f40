namespace Vantor.Battle.Components;

/// <summary>A named object in the scene, which is destroyed with its entity. Nothing uses it yet.</summary>
public sealed class Comp_MgrFlag : IAutoReset
{
    public string name = "";
    public Transform? transform;

    public void Reset()
    {
        transform.IfThere(static node => EngineObject.Destroy(node.Owner));
        transform = null;
    }
}
