namespace Vantor.Battle.Components;

/// <summary>Ready for use, called by nothing yet: gives an entity a named object in the scene, which is destroyed with the entity.</summary>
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
