namespace Vantor.Game.WorldMap;

/// <summary>A member of a team. Also available while the member's island isn't on the map.</summary>
public sealed class SimpleMemberInfo
{
    public ulong userId { get; init; }

    public int level { get; init; }

    /// <summary>The member's name, from the island's record if the island is on the map, because the record may be newer.</summary>
    public string name
    {
        get => WorldMapSystem.Instance.GetUnitData(EUnitType.Home, userId) is HomeData home ? home.role.name : field;
        init;
    } = "";

    /// <summary>The member's portrait, from the island's record if the island is on the map, because the record may be newer.</summary>
    public string faceId
    {
        get => WorldMapSystem.Instance.GetUnitData(EUnitType.Home, userId) is HomeData home ? home.role.faceId : field;
        init;
    } = "";

    /// <summary>Id of the frame around the portrait.</summary>
    public int faceFrame { get; init; }

    /// <summary>Last known position of the member's island in the scene; zero if it is unknown.</summary>
    public Vector3 c_pos { get; set; }
}
