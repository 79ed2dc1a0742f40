using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>For the player's levels. Bits of the flags are the numbers of the gifts. It has no tab of its own: its feature leads here.</summary>
public sealed class LordLvGiftContent : ContentBase
{
    public override BattlePassType Type => BattlePassType.LordLevel;

    public override FunctionOpenType Feature => FunctionOpenType.领主基金;

    public override int Name => 660265;

    public override int ProgressName => 92086;

    public override int Product => SchemeMgr.singleton.GetMallInfoMgr().GetMall_LordLvGiftInfo(MallId)!.pc_id;

    public override bool CheckOpened() => false;

    public override int Progress => (int)PlayerSys.GetInstance().GetPlayerData().Level;

    public override string ProgressText => $"{GameStringMgr.GetInstance().GetLv()}{Progress}";

    public override AssetInfo Row => ABResourcesFolder.GetInstance().UI.Mall.BattlePass.Prefab.LordLvGiftItem_prefab;

    public override IEnumerable<PassStep> Steps => Table._List.Select(static gift => new PassStep(gift.Key, gift.Value.Lv, gift.Value.Rewards));

    public override int Tip => 677121;

    public override bool HasPremium => Gifts.lordLvGiftInfo?.IsPay == true;

    protected override int MallId => Table.MallId;

    protected override (ulong Free, ulong Premium) Taken => (Gifts.lordLvGiftInfo?.FreeRewardFlag ?? 0, Gifts.lordLvGiftInfo?.PayRewardFlag ?? 0);

    private static LordLvGiftSys Gifts => LordLvGiftSys.GetInstance();

    private static LordLvGiftInfoList Table => SchemeMgr.singleton.GetLordLvGiftInfoMgr().aInfoList;

    public override void Claim(int index, int option) => Gifts.RequestLordLvGiftGetReward(index, option);

    public override BattlePassPointItem RowOf(SceneObject cell) => cell.GetOrAddComponent<LordLvGiftItem>();
}
