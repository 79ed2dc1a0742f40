namespace Vantor.Game.WorldMap;

/// <summary>The layer with the territories of guilds.</summary>
public sealed partial class GuildLayerLogic : LayerLogic
{
    /// <summary>Height of the layer in the scene, a little below the islands.</summary>
    private const int beginHeight = -10;

    private GuildLayerView _view = null!;

    public override GuildLayerView view => _view;

    public override GuildLayerData data => mapLogic.data.GuildLayerData;

    public override void Init(WorldMapLogic map)
    {
        base.Init(map);
        centerPos = new Vector3(0, beginHeight, 0);
        _view = map.view.AddLayer<GuildLayerView>("Union Layer", beginHeight);
        _view.Init(this);
        AllowUnits(EUnitType.Guild);
        map.homeLayerLogic.onChunkStateChange += (chunk, _) => RefreshUnits(chunk); // territories are shown in the chunks in which islands are shown
    }

    /// <summary>Adds a territory. It stays loaded wherever the camera is, until the server says that the territory is too far away.</summary>
    public override UnitLogic? AddUnitLogic(UnitData record)
    {
        var guild = base.AddUnitLogic(record);
        if (guild != null)
        {
            AddToResidentRoleCache(EUnitType.Guild, record.id);
        }
        return guild;
    }

    /// <summary>Adds a territory, or replaces it by a new one if it already exists.</summary>
    public void Replace(GuildData guild)
    {
        Remove(guild.id);
        AddUnitLogic(guild);
    }

    /// <summary>Removes all territories. Called when the player moves to another server, which has other guilds.</summary>
    public void RemoveAll()
    {
        foreach (var guild in data.GetUnitDatas(EUnitType.Guild).ToArray())
        {
            Remove(guild.id);
        }
    }

    private void Remove(ulong guild)
    {
        RemoveFromResidentRoleCache(EUnitType.Guild, guild);
        RemoveUnitLogic(EUnitType.Guild, guild);
    }
}
