namespace Vantor.Data.Scheme.Info;

/// <summary>A guild building at one of its levels, put together for whoever asks for both.</summary>
public sealed class GuildBuildingInfo
{
    public GuildBuildingBaseInfo aBuildingBaseInfo;
    public GuildBuildingLevelInfo aBuildingLevelInfo;
}
