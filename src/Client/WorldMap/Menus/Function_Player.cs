namespace Vantor.UI.WorldMap;

/// <summary>What can be done with homes, one's own too.</summary>
public sealed class Function_Player : Function_Base
{
    public override void Init()
    {
    }
}
