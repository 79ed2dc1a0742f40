namespace Vantor.Data.Scheme.Info;

/// <summary>A building at one of its levels, put together for whoever asks for both.</summary>
public sealed class BuildingInfo
{
    public BuildingBaseInfo aBuildingBaseInfo;
    public BuildingLevelInfo aBuildingLevelInfo;
}
