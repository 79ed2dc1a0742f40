namespace Vantor.UI.WorldMap;

/// <summary>What can be done with the monsters on the map of the guild's boss.</summary>
public sealed class Function_Monster_Guild : Function_Base
{
    public override void Init()
    {
    }
}
