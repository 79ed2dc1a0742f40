namespace Vantor.UI.WorldMap;

/// <summary>What people on the map offer.</summary>
public sealed class Function_NPC : Function_Base
{
    /// <summary>The <see cref="NPCInfo.Type"/> of people.</summary>
    public const int PersonType = 2;

    public override void Init()
    {
    }
}
