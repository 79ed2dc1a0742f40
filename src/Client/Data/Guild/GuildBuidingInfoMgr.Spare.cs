namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildBuidingInfoMgr
{
    public GuildBuildingInfo_E_List? GetCoreCrystalInfluence(int Level) => aGuildBuildingInfoList.CoreCrystalInfluence.GetValueOrDefault(Level);
}
