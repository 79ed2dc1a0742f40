using AccountMsg;
using Vantor.Data.Materials;
using Vantor.Data.Scheme.Info;
using Vantor.Sys.Mall;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.Compents;
using Vantor.UI.Item;

namespace Vantor.UI.Mall;

/// <summary>A step of the pass.</summary>
public sealed class BattlePassPointItem : Component
{
    private const int _openPremium = 520020;

    private ControlIndex _controls = null!;
    private BattlePassPointInfo _info = null!;
    private int _option;

    /// <summary>What of a step can be taken now, or 0.</summary>
    public static int OptionFor(BattlePassPointInfo step, ST_REWARD_TOKEN pass) =>
        (StateOf(step, pass, isPremium: false) == BPItemState.BP_Available ? BattlePassSys.Free : 0)
        | (StateOf(step, pass, isPremium: true) == BPItemState.BP_Available ? BattlePassSys.Premium : 0);

    public void Init(BattlePassPointInfo info, ST_REWARD_TOKEN pass)
    {
        var (free, premium) = (StateOf(info, pass, isPremium: false), StateOf(info, pass, isPremium: true));
        var isRunning = BattlePassSys.GetInstance().isStart;
        (_info, _option) = (info, isRunning ? OptionFor(info, pass) : 0);
        var isReached = pass.CurValue >= (ulong)info.Point;
        _controls.Get<Label>("Text_Lv").Text = info.Point.ToString();
        _controls.Get("Progress").SetActive(isReached);
        Fill("Item_Free", info.Rewards.Find(static reward => reward.Type == 0), free);
        var paid = info.Rewards.FindAll(static reward => reward.Type == 1);
        Fill("Item_Pay1", paid.ElementAtOrDefault(0), premium);
        Fill("Item_Pay2", paid.ElementAtOrDefault(1), premium);
        var isLocked = isRunning && free == BPItemState.BP_Got && premium == BPItemState.BP_Lock;
        var isDone = isRunning && free == BPItemState.BP_Got && premium == BPItemState.BP_Got;
        _controls.Get("Btn_Lock").SetActive(isLocked);
        _controls.Get("Btn_Receive").SetActive(!isLocked && !isDone);
        _controls.Get<Image>("Btn_Receive").Material = _option != 0 ? null : MaterialMgr.GetInstance().GetUIGrayMaterial();
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _controls.OnClick("Btn_Lock", static () => MessagePanelMgr.GetInstance().ShowMessage(_openPremium));
        _controls.OnClick("Btn_Receive", () =>
        {
            if (_option != 0)
            {
                BattlePassSys.GetInstance().RequestBattlePassGetReward(_info.PointId - 1, _option);
            }
        });
        foreach (var cell in (string[])["Item_Free", "Item_Pay1", "Item_Pay2"])
        {
            _controls.Get(cell).GetOrAddComponent<GoodsItem>().OnItemClickEvent += static (item, count) => UIMgr.instance.OpenPanel<ItemShowPanel>().ShowItem(item, count);
        }
    }

    private static BPItemState StateOf(BattlePassPointInfo step, ST_REWARD_TOKEN pass, bool isPremium)
    {
        var taken = isPremium ? pass.PayRewardFlag : pass.FreeRewardFlag;
        return (taken & (1UL << (step.PointId - 1))) != 0 ? BPItemState.BP_Got
            : pass.CurValue < (ulong)step.Point || (isPremium && !BattlePassSys.GetInstance().isPayed) ? BPItemState.BP_Lock
            : BPItemState.BP_Available;
    }

    private void Fill(string name, BPReward? reward, BPItemState state)
    {
        var cell = _controls.Get(name);
        cell.SetActive(reward != null);
        _controls.Get($"{name}_Lock").SetActive(reward != null && state == BPItemState.BP_Lock);
        if (reward != null)
        {
            var item = cell.GetComponent<GoodsItem>()!;
            item.InitItem(0, reward.Id, reward.Num);
            item.SetGotFlag(state == BPItemState.BP_Got);
        }
    }
}
