namespace Vantor.Game.WorldMap;

/// <summary>Creates the models of guilds' territories.</summary>
public sealed class GuildLayerView : LayerView
{
    /// <summary>Removes the view of a guild's territory. Returns false if there is none, but true for other units, which this layer never shows.</summary>
    public override bool RemoveUnitView(EUnitType type, ulong id) => type != EUnitType.Guild || base.RemoveUnitView(type, id);

    protected override UnitView? MakeView(UnitData data, Transform parent) =>
        data.uType == EUnitType.Guild ? UnitView.CreateView<GuildView>(this, parent, data) : null;
}
