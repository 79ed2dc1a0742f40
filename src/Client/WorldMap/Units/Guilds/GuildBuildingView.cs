namespace Vantor.Game.WorldMap;

/// <summary>A building of a territory, so that a tap finds it.</summary>
public sealed class GuildBuildingView : Component
{
    private static readonly PropertyId _campSide = "_CampSide";

    public ulong guildId { get; set; }

    public int indexId { get; set; }

    /// <summary>Tells materials whose building it is.</summary>
    public void SetCampIndex(int index)
    {
        var values = new PropertyBlock();
        foreach (var part in Owner.GetComponentsInChildren<MeshRenderer>())
        {
            part.GetPropertyBlock(values);
            values.SetFloat(_campSide, index);
            part.SetPropertyBlock(values);
        }
    }
}
