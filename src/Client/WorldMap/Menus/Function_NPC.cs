namespace Vantor.UI.WorldMap;

/// <summary>What people on the map offer.</summary>
public sealed class Function_NPC : Function_Base
{
    public override void Init()
    {
    }
}
