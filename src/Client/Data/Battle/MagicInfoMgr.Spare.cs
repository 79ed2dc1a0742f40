namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MagicInfoMgr
{
    public List<MagicInfo> GetDefenseMagicInfoList() => DefenseMagicInfoList;

    public List<MagicSlotInfo> GetMagicSlotInfoList() => _MagicInfoList._SlotList;
}
