namespace Vantor.Game.WorldMap;

public sealed class GuildLayerView : LayerView
{
    protected override UnitView? MakeView(UnitData data, Transform parent) => UnitView.CreateView<GuildView>(this, parent, data);
}
