using Vantor.Sys.Guide;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.UI.Quest;

namespace Vantor.UI.Account;

/// <summary>A feature that the expedition unlocks. A click claims its reward or shows what it contains.</summary>
public sealed class FunctionNoticePanel_Item : SkinPart
{
    /// <summary>Fill of the progress bar when the feature has just been unlocked, from 0 to 1.</summary>
    private const float _currentStageFill = 0.47f;

    /// <summary>The feature's number, and the stage that unlocks it.</summary>
    private ExpStageInfoMgr.FunctionInfo _aFunctionInfo = null!;

    /// <summary>The feature's texts and reward; null if the table doesn't contain the feature.</summary>
    private FunctionInfo? aInfo;
    private GoodsItem aRewardItem = null!;

    /// <summary>Whether the player has won the stage that unlocks the feature.</summary>
    private bool Opened;

    /// <summary>Whether a click has an effect. False from a request for the reward until the server grants it.</summary>
    private bool CanClick = true;

    /// <summary>Whether the player has claimed the reward for the feature.</summary>
    private bool Rewarded => GuideSys.GetInstance().CheckFuncionOpenReward((uint)_aFunctionInfo.FuncId);

    /// <summary>Shows a feature in a small cell: its picture, and the stage that unlocks it.</summary>
    /// <param name="name">The stage's number, such as 2-5.</param>
    public static void ShowExpStage(SceneObject cell, int FuncId, string name)
    {
        cell.Transform.Find("Image_Func")!.Owner.GetComponent<Image>()!.Sprite = PictureOf(FuncId);
        cell.Transform.Find("Text_Name")!.Owner.GetComponent<Label>()!.Text = name;
    }

    /// <param name="next">The feature that opens after this one.</param>
    public void Show(ExpStageInfoMgr.FunctionInfo function, ExpStageInfoMgr.FunctionInfo? next)
    {
        _aFunctionInfo = function;
        CanClick = true;
        aInfo = SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo((FunctionOpenType)function.FuncId);
        var stage = KingExpeditionSys.GetInstance().GetCurStage();
        Opened = stage >= function.level; // level is the stage that unlocks the feature
        Controls.Get<Image>("Image_Func").Sprite = PictureOf(function.FuncId);
        Controls.Get<Image>("Image_Func").SetGrey(!Opened);
        Controls.Get("GO_Opened").SetActive(Opened);
        Controls.Get<Label>("Text_Name").Text = Text(aInfo?.NameId ?? 0);
        Controls.Get<Label>("Text_Comment").Text = Text(aInfo?.DescId2 ?? 0);
        Controls.Get<Label>("Text_StageName").Text = Text(SharedTexts.AfterStage, $"<color=#FFC93C>{KingExpeditionSys.StageName(function.level)}</color>");
        var isCurrent = stage == function.level && next?.level != function.level;
        var fill = isCurrent ? _currentStageFill : 1;
        Controls.Get<Image>("Image_Pro").FillAmount = Opened ? fill : 0;
        ShowReward();
    }

    /// <summary>Returns the world position of the flag that marks the player's progress. Call it for the last unlocked feature.</summary>
    /// <param name="isAtStart">Whether no feature is unlocked yet. The flag then stands at the beginning of the progress bar.</param>
    public Vector3 GetFlagPosition(bool isAtStart)
    {
        var bar = (RectTransform)Controls.Get("Image_Pro").Transform;
        var fill = isAtStart ? 0 : Controls.Get<Image>("Image_Pro").FillAmount;
        return bar.TransformPoint(new Vector3(bar.Rect.Min.X + (fill * bar.Rect.Size.X), 0, 0));
    }

    protected override void Created()
    {
        aRewardItem = Controls.Get("GoodsItem").AddComponent<GoodsItem>();
        aRewardItem.OnItemClickEvent += (_, _) => OnRewardItemClick();
        Controls.OnClick("Btn_Claim", OnRewardItemClick);
        this.HearResult(SysMessageTypes.SMT_Guide_FunctionOpenReward, OnRewarded);
    }

    internal static Sprite? PictureOf(int feature) => UIResourcesMgr_Base.GetIconFromPath("UI/Account/FunctionNoticePanel/Sprite/Function/", $"F{feature}.png");

    private void ShowReward()
    {
        aRewardItem.Owner.SetActive(aInfo?.AwardRes.Count > 0);
        var canClaim = aRewardItem.Owner.ActiveSelf && Opened && !Rewarded;
        Controls.Get("Btn_Claim").SetActive(canClaim);
        if (aInfo is { AwardRes: [var reward, ..] })
        {
            aRewardItem.InitItem(index: 0, reward.ItemId, reward.Num);
            aRewardItem.SetLock(!Opened);
            aRewardItem.SetGotFlag(Rewarded);
        }
    }

    private void OnRewardItemClick()
    {
        if (!CanClick)
        {
            return;
        }
        if (!Opened || Rewarded)
        {
            UIMgr.instance.OpenPanel<QuestRewardTip>().ShowItemList(aInfo!.AwardRes, Text(SharedTexts.RewardPreview), "", (int)(Rewarded ? BoxStatus.Taken : BoxStatus.NotEarned));
        }
        else
        {
            CanClick = false;
            GuideSys.GetInstance().RequestFunctionReward((uint)_aFunctionInfo.FuncId);
        }
    }

    private void OnRewarded(int feature)
    {
        if (feature == _aFunctionInfo.FuncId)
        {
            CanClick = true;
            RewardInfo.ShowGained(aInfo!.AwardRes);
            ShowReward();
        }
    }
}
