using AccountMsg;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>The page with the level gifts, which reward the player for reaching levels. A gift's id is its bit in the flags of claimed gifts.</summary>
public sealed class LordLvGiftContent : ContentBase
{
    private const int _giftsOfLevelsText = 677121;

    public override int Progress => (int)PlayerSys.GetInstance().GetPlayerData().Level;

    public override bool HasPremium => Gifts.IsPay;

    protected override FunctionOpenType Function => Feature.LevelGifts;

    protected override int MallId => Table.MallId;

    protected override IEnumerable<PassStep> Steps => Table._List.Select(static gift => new PassStep(gift.Key, gift.Value.Lv, gift.Value.Rewards));

    protected override (ulong Free, ulong Premium) ClaimedFlags => (Gifts.FreeRewardFlag, Gifts.PayRewardFlag);

    protected override string ProgressText => $"{GameStringMgr.GetInstance().GetLv()}{Progress}";

    protected override int Product => SchemeMgr.singleton.GetMallInfoMgr().GetMall_LordLvGiftInfo(MallId)!.pc_id;

    protected override AssetInfo RowSkin => ABResourcesFolder.GetInstance().UI.Mall.BattlePass.Prefab.LordLvGiftItem_prefab;

    private static ST_LORD_LV_GIFT Gifts => LordLvGiftSys.GetInstance().lordLvGiftInfo ?? new();

    private static LordLvGiftInfoList Table => SchemeMgr.singleton.GetLordLvGiftInfoMgr().aInfoList;

    public override bool CheckOpened() => false; // hides the tab of this page

    protected override BattlePassPointItem GetRow(SceneObject cell) => cell.GetOrAddComponent<LordLvGiftItem>();

    protected override void Created()
    {
        base.Created();
        Controls.Get<Label>("Text_Tips").Text = Text(_giftsOfLevelsText);
    }
}
