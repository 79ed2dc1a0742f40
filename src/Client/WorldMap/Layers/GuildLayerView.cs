namespace Vantor.Game.WorldMap;

public sealed class GuildLayerView : LayerView
{
}
