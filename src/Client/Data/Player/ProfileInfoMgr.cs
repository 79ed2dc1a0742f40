namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the portraits that players can choose.</summary>
public sealed class ProfileInfoMgr
{
    private const string _firstPortraitId = "1";

    /// <summary>Stands for the hero of a portrait that isn't in the table. No hero has this id.</summary>
    private const int _unknownHeroId = 1201;

    public ProfileInfoList aProfileInfoList = SchemeTable.Read<ProfileInfoList>();

    /// <summary>Returns a portrait; null if the table doesn't have it. Without an id, returns the first portrait.</summary>
    public ProfileInfo? GetProfileInfo(string? Id) => aProfileInfoList._List.GetValueOrDefault(string.IsNullOrEmpty(Id) ? _firstPortraitId : Id);

    /// <summary>Returns the id of the hero whom a portrait shows. For an unknown portrait, returns an id that no hero has.</summary>
    public int GetProfileIconId(string? faceId) => GetProfileInfo(faceId)?.Icon ?? _unknownHeroId;

    public Dictionary<string, ProfileInfo> GetAll() => aProfileInfoList._List;
}
