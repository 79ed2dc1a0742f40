namespace Vantor.Battle.Components;

/// <summary>Ready for use, called by nothing yet: an object that is destroyed with its entity.</summary>
public sealed class Comp_MgrFlag : IAutoReset
{
    public string name = "";
    public Transform? transform;

    public void Reset()
    {
        transform.IfThere(static flag => EngineObject.Destroy(flag.Owner));
        transform = null;
    }
}
