namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the portraits that players can choose. A player without a choice has the first one.</summary>
public sealed class ProfileInfoMgr
{
    private const string _firstPortraitId = "1";

    /// <summary>Number of the picture for a portrait that isn't in the table. There is no hero with this number.</summary>
    private const int _unknownPortraitIcon = 1201;

    public ProfileInfoList aProfileInfoList = SchemeTable.Read<ProfileInfoList>();

    /// <summary>Returns a portrait; null if the table doesn't have it. Without an id, returns the first portrait.</summary>
    public ProfileInfo? GetProfileInfo(string? Id) => aProfileInfoList._List.GetValueOrDefault(string.IsNullOrEmpty(Id) ? _firstPortraitId : Id);

    /// <summary>Returns the id of the hero whom a portrait shows. For an unknown portrait, returns the number of a picture that belongs to no hero.</summary>
    public int GetProfileIconId(string? faceId) => GetProfileInfo(faceId)?.Icon ?? _unknownPortraitIcon;

    public Dictionary<string, ProfileInfo> GetAll() => aProfileInfoList._List;
}
