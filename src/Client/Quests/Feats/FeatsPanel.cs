using Vantor.Sys.Quest;

namespace Vantor.UI.Account;

/// <summary>
/// The panel with the player's grade of feats, the conditions for the next grade, and the daily reward. A grade, such as "Captain 3", consists of a rank
/// and a step.
/// </summary>
public sealed partial class FeatsPanel : UIBase_Panel
{
    private const int _nextGradeConditionsText = 673054;
    private const int _shownGradeConditionsText = 673063;

    /// <summary>Number of conditions that a grade can have.</summary>
    private const int _rowCount = 4;

    /// <summary>Rank of the grade that is shown.</summary>
    private int _RankId;

    /// <summary>Step of the grade that is shown, within its rank.</summary>
    private int _LevelId;

    /// <summary>Rank and step of the player's own grade.</summary>
    private (int x, int y) _FeatsId;

    /// <summary>Rank and step of the grade after the shown one; equal to the shown one if that is the highest.</summary>
    private (int x, int y) NextFeatsId;

    /// <summary>Whether the left button is enabled, which leads back to the player's own grade.</summary>
    private bool _Left;

    /// <summary>Whether the right button is enabled, which leads to the grade after the player's own.</summary>
    private bool _Right;

    /// <summary>Whether the daily reward can be claimed.</summary>
    private bool _CanReward;

    /// <summary>The server's day for which the panel was last updated.</summary>
    private long CurDay;
    private GoodsItem _daily = null!;

    /// <summary>Whether the player can close the panel.</summary>
    private bool CanClose = true;

    private static FeatsSys Feats => FeatsSys.GetInstance();

    private static FeatsInfoMgr Table => SchemeMgr.singleton.GetFeatsInfoMgr();

    /// <summary>Whether the shown grade is the player's own.</summary>
    private bool IsCurFeats => (_RankId, _LevelId) == _FeatsId;

    /// <summary>The note that the shown grade is the highest.</summary>
    public SceneObject GO_MaxLevel => Controls.Get("GO_MaxLevel");

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.Feats.Prefab.FeatsPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close2");
        Controls.Get("Btn_Feats").AddComponent<FeatsStar>();
        Controls.Get("FeatsRewardItem").AddComponent<FeatsRewardItem>();
        for (var i = 1; i <= _rowCount; i++)
        {
            Controls.Get($"FeatsUpgradeItem{i}").AddComponent<FeatsPanelItem>();
        }
        _daily = Controls.Get("GoodsItem_DaylyReward").AddComponent<GoodsItem>();
        _daily.ClickAction = ClaimDailyReward;
        Controls.OnClick("Button_Left", ReturnToOwnGrade);
        Controls.OnClick("Button_Right", ShowNextGrade);
        Controls.OnClick("Button_Upgrade", static () =>
        {
            if (PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.Feats))
            {
                Feats.RequestLevelUp();
            }
        });
        this.HearResult(SysMessageTypes.SMT_Feats_LevelUp, OnLevelUp);
        this.HearResult(SysMessageTypes.SMT_Feats_Reward, ShowClaimedReward);
        ShowOwnGrade();
    }

    public override bool OnCloseQuery() => CanClose;

    /// <summary>Shows the player's own grade. Players without a grade get the first one if they meet the conditions.</summary>
    public void ShowFeats()
    {
        if (Feats.GetCurFeatsId() is { x: > 0 } grade)
        {
            ShowFeats(grade.x, grade.y);
            return;
        }
        ShowFeats(RankId: 0, LevelId: 0);
        if (Feats.CheckUpgrade())
        {
            if (CanClose)
            {
                UIMgr.instance.SetBlocksRaycasts(false); // despite the name, false blocks all clicks, here until the server answers
                CanClose = false;
            }
            Feats.RequestLevelUp();
        }
    }

    /// <summary>Shows a grade; 0 and 0 if the player has none.</summary>
    public void ShowFeats(int RankId, int LevelId)
    {
        _RankId = RankId;
        _LevelId = LevelId;
        _FeatsId = Feats.GetCurFeatsId();
        var hasGrade = RankId > 0;
        Controls.Get<Label>("Text_Name").Text = hasGrade ? Text(Table.GetFeatsLevelInfo(RankId)!.NameId, LevelId.ToString()) : Text(SharedTexts.Locked);
        Controls.Get("Btn_Feats").GetComponent<FeatsStar>()!.Show(RankId, LevelId);
        Controls.Get("Text_DaylyReward").SetActive(hasGrade);
        _daily.Owner.SetActive(hasGrade);
        if (hasGrade)
        {
            var reward = Table.GetFeatsInfo(RankId, LevelId)!.DailyItems.FirstOrDefault();
            _daily.InitItem(index: 0, reward?.ItemId ?? 0, reward?.Num ?? 0);
            _daily.Owner.Controls().Get("Image_Icon").SetActive(reward != null); // a grade without a daily reward has an empty cell
            ShowDailyReward();
        }
        ShowFeatsPanelItemList();
    }

    /// <summary>Updates the mark on the daily reward.</summary>
    public void ShowDailyReward()
    {
        _CanReward = Feats.CheckReward();
        _daily.PlayeSelectedEffect(IsCurFeats && _CanReward, MarskType: false); // false selects the golden glow
        _daily.SetEmploy(IsCurFeats ? !_CanReward : IsBelowOwnGrade(_RankId, _LevelId));
    }

    /// <summary>Shows the conditions for the next grade, or those of the shown grade if it is the highest.</summary>
    public void ShowFeatsPanelItemList()
    {
        NextFeatsId = Table.GetNextFeatsId((_RankId, _LevelId));
        for (var i = 1; i <= _rowCount; i++)
        {
            Controls.Get($"FeatsUpgradeItem{i}").GetComponent<FeatsPanelItem>()!.Show(NextFeatsId.x, NextFeatsId.y, i);
        }
        var isHighest = NextFeatsId == (_RankId, _LevelId);
        Controls.Get<Label>("Text_Conditions").Text = Text(isHighest ? _shownGradeConditionsText : _nextGradeConditionsText);
        if (isHighest)
        {
            SetButton(NextLevel: false, MaxLevel: true, Upgrade: false);
        }
        else
        {
            ShowButton();
        }
    }

    /// <summary>Shows the button for reaching the next grade or, if that isn't possible now, what the next grade brings.</summary>
    public void ShowButton()
    {
        var canRise = IsCurFeats && Feats.CheckUpgrade();
        SetButton(NextLevel: !canRise, MaxLevel: false, Upgrade: canRise);
    }

    /// <summary>Shows or hides the three elements below the conditions.</summary>
    /// <param name="NextLevel">What the next grade brings.</param>
    /// <param name="MaxLevel">The note that the shown grade is the highest.</param>
    /// <param name="Upgrade">The button for reaching the next grade.</param>
    public void SetButton(bool NextLevel, bool MaxLevel, bool Upgrade)
    {
        Controls.Get("GO_NextLevel").SetActive(NextLevel);
        GO_MaxLevel.SetActive(MaxLevel);
        Controls.Get("GO_Upgrade").SetActive(Upgrade);
        if (NextLevel)
        {
            var (rank, step) = NextFeatsId;
            Controls.Get("FeatsRewardItem").GetComponent<FeatsRewardItem>()!
                .Show(Table.GetFeatsInfo(rank, step)!, Table.GetFeatsLevelInfo(rank)!.NameId, step, IsBelowOwnGrade(rank, step));
        }
    }

    /// <summary>Enables or disables the left and the right button, which lead to other grades. Also chooses the title above the reward.</summary>
    public void SetButtonEnabled(bool Left, bool Right)
    {
        _Left = Left;
        _Right = Right;
        Controls.Get<Image>("Button_Left").SetGrey(!Left);
        Controls.Get<Image>("Button_Right").SetGrey(!Right);
        Controls.Get("GO_DailyReward").SetActive(Right); // "Today's reward"
        Controls.Get("Image_NextTip").SetActive(!Right); // "Every day at this grade"
    }

    /// <summary>
    /// Shows a grade. Step 0 stands for the last grade of the previous rank. A step after the last one stands for the first grade of the next rank. Rank 0
    /// stands for the lowest grade.
    /// </summary>
    public void ShowNextFeats(int RankId, int LevelId)
    {
        if (RankId == 0)
        {
            ShowFeats(RankId: 1, LevelId: 1);
        }
        else if (LevelId < 1)
        {
            ShowFeats(RankId - 1, Table.GetFeatsLevelInfo(RankId - 1)!._LevelList.Count);
        }
        else if (Table.GetFeatsInfo(RankId, LevelId) != null)
        {
            ShowFeats(RankId, LevelId);
        }
        else if (Table.GetFeatsInfo(RankId + 1, step: 1) != null)
        {
            ShowFeats(RankId + 1, LevelId: 1);
        }
        else
        {
            Log.Error("aRankInfo == null || aRankInfo._LevelList.Count==0"); // there is no higher grade
        }
    }

    protected override void Frame()
    {
        if (SysMgr.Today != CurDay)
        {
            ShowOwnGrade();
        }
    }

    private bool IsBelowOwnGrade(int rank, int step) => (rank, step).CompareTo(_FeatsId) < 0;

    private void ShowOwnGrade()
    {
        CurDay = SysMgr.Today;
        ShowFeats();
        SetButtonEnabled(Left: false, Right: !GO_MaxLevel.ActiveSelf);
    }

    private void ReturnToOwnGrade()
    {
        if (_Left)
        {
            ShowFeats(_FeatsId.x, _FeatsId.y);
            SetButtonEnabled(Left: false, Right: !GO_MaxLevel.ActiveSelf);
        }
    }

    private void ShowNextGrade()
    {
        if (_Right)
        {
            ShowNextFeats(_RankId, _LevelId + 1);
            SetButtonEnabled(Left: true, Right: false);
        }
    }

    /// <summary>Claims the daily reward. If that isn't possible now, shows the rewards of all grades.</summary>
    private void ClaimDailyReward()
    {
        if (_CanReward)
        {
            _CanReward = false;
            Feats.RequestGetReward();
            return;
        }
        UIMgr.instance.OpenPanel<FeatsRewardTip>();
    }

    private void OnLevelUp(int result)
    {
        if (!CanClose)
        {
            UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
            CanClose = true;
        }
        if (result == 0)
        {
            ShowOwnGrade();
            UIMgr.instance.OpenPanel<FeatsUpgradeTip>();
        }
    }

    private void ShowClaimedReward(int result)
    {
        if (result == 0)
        {
            var tip = UIMgr.instance.OpenPanel<FeatsUpgradeRewardTip>();
            tip.ShowItemList([.. Table.GetFeatsInfo(_FeatsId.x, _FeatsId.y)!.DailyItems], Text(SharedTexts.Rewards), Comment: "");
            tip.ShowCondition(); // what the next grade requires
            ShowDailyReward();
        }
    }
}
