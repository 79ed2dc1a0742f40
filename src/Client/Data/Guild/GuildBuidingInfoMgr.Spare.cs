namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GuildBuidingInfoMgr
{
    /// <summary>Returns how many buildings of each kind this level of the guild's core allows, or null.</summary>
    public GuildBuildingInfo_E_List? GetCoreCrystalInfluence(int Level) => aGuildBuildingInfoList.CoreCrystalInfluence.GetValueOrDefault(Level);
}
