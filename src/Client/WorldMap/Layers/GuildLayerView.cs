namespace Vantor.Game.WorldMap;

/// <summary>Creates the models of guilds' territories.</summary>
public sealed class GuildLayerView : LayerView
{
    protected override UnitView? MakeView(UnitData data, Transform parent) => UnitView.CreateView<GuildView>(this, parent, data);
}
