namespace Vantor.BattleEngine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
internal sealed partial class Deployment
{
    /// <summary>Sets whether a defending player's heroes enter without orders. Doesn't affect heroes who are on the field or have fallen.</summary>
    /// <param name="createType">1 if the heroes wait for orders, 0 if they enter without them.</param>
    public void SetCreateType(Player player, short createType)
    {
        player.CreateType = createType;
        foreach (var army in player.Armies)
        {
            if (army.Kind != UnitKind.Hero || army.FallCount > 0 || army.Units.Count > 0)
            {
                continue;
            }
            army.EntersWithoutOrder = EntersWithoutOrder(player, army.Arg);
            if (army.EntersWithoutOrder && player.IslandState == IslandState.Fighting)
            {
                EnterAtBuilding(army);
            }
        }
    }
}
