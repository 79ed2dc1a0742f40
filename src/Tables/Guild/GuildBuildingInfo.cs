namespace Vantor.Data.Scheme.Info;

/// <summary>The data of a guild building together with its values at one level.</summary>
public sealed class GuildBuildingInfo
{
    public GuildBuildingBaseInfo aBuildingBaseInfo;
    public GuildBuildingLevelInfo aBuildingLevelInfo;
}
