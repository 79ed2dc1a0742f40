namespace Vantor.Game.WorldMap;

/// <summary>A member of a team, as far as the others know him.</summary>
public sealed class SimpleMemberInfo
{
    public ulong userId { get; init; }

    public int level { get; init; }

    /// <summary>His home may know a newer one.</summary>
    public string name
    {
        get => WorldMapSystem.Instance.GetUnitData(EUnitType.Home, userId) is HomeData home ? home.role.name : field;
        init;
    } = "";

    /// <summary>He may have changed it since, like his name.</summary>
    public string faceId
    {
        get => WorldMapSystem.Instance.GetUnitData(EUnitType.Home, userId) is HomeData home ? home.role.faceId : field;
        init;
    } = "";

    public int faceFrame { get; init; }

    /// <summary>Where his home was last seen.</summary>
    public Vector3 c_pos { get; set; }
}
