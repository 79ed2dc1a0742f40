namespace Vantor.UI.WorldMap;

/// <summary>What can be done with an island that hides a treasure.</summary>
public sealed class Function_Treasure : Function_Base
{
    public override void Init()
    {
    }
}
