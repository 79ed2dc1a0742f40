using System.Collections;
using Vantor.Battle;
using Vantor.Sys.Quest;
using Vantor.UI.Battle.HomeLandDefense;
using Vantor.UI.Compents.Hero;
using Vantor.UI.LayoutManager;
using Vantor.UI.Quest;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The Homeland Defence's page in the panel for choosing a battle. Some names say "barrier" for a stage.</summary>
public sealed class BattleInlet_HomeLandDefense : BattleInletPage
{
    private InfiniteScrollView3 _stages = null!;

    /// <summary>The small scene that shows the player's island.</summary>
    private HomelandDefenceScene _island = null!;

    /// <summary>Id of the selected stage.</summary>
    private int clickStageId;

    /// <summary>Whether the selected stage is the next stage to win.</summary>
    private bool isCanChallenge;

    /// <summary>Text id of the large button's caption. If the player can't fight, the caption says why.</summary>
    private int _caption;

    public override FunctionOpenType Function => Feature.HomelandDefence;

    private static HomeLandDefenseInfoMgr Table => SchemeMgr.singleton.GetHomeLandDefenseInfoMgr();

    private static PlayerData Player => PlayerSys.GetInstance().GetPlayerData();

    public override void Show()
    {
        ShowHomeLandDefView();
        CreateBarrierItemParent();
    }

    /// <summary>Selects the player's current stage.</summary>
    public void TurnStageRound() => OnBarrierItemClickEvent(Player.HomeDefStage);

    public override void Enter()
    {
        const int allClearedText = 90032;
        var lastStage = Table.GetTotalStageCount();
        if (Player.HomeDefStage == lastStage && Player.HomeDefRound == Table.GetRoundInfoListByStageId(lastStage)?.Count)
        {
            Toast(allClearedText);
            return;
        }
        if (!isCanChallenge)
        {
            Toast(_caption);
            return;
        }
        CloseAllAndRequestBattle(E_CombatType.HomeLand_Defense);
    }

    protected override void Created()
    {
        _island = Backdrops.Show(Controls.Get("GO_Stage"), "HomeUnderSiege.prefab")!.AddComponent<HomelandDefenceScene>();
        _stages = Controls.Get<InfiniteScrollView3>("Content");
        _stages._OnItemShow += ShowStage;
        _stages._OnGetItem += static (cell, _) => cell.GetComponent<HomeLandDefense_BarrierItem2>();
        Controls.OnClick("Button_Edit", static () => UIMgr.instance.OpenPanel<LayoutManagerList>());
        this.Hear(SysMessageTypes.SMT_UI_HomeLandDefRewardClose, ON_SMT_UI_HomeLandDefRewardClose);
    }

    /// <summary>Sets the title and the large button.</summary>
    private void ShowHomeLandDefView()
    {
        const int titleText = 90021;
        Panel.SetTitle(titleText);
        Panel.SetEnterButton(SharedTexts.Fight);
    }

    /// <summary>Fills the list of stages, and selects the player's current stage.</summary>
    private void CreateBarrierItemParent()
    {
        _stages.Init(Table.GetTotalStageCount(), ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.HomeLandDefense_BarrierItem2_prefab.LoadTemplate(), Player.HomeDefStage - 1);
        TurnStageRound();
        Panel.StartRoutine(ShowCurStageItem(clickStageId - 1));
    }

    /// <summary>Scrolls to a stage, once the list has found its size.</summary>
    private IEnumerator ShowCurStageItem(int index)
    {
        yield return Wait.Seconds(0.01f);
        _stages.SetContentPosByItemId(index);
    }

    private void ShowStage(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<HomeLandDefense_BarrierItem2>(added => added.BarrierItemClickEvent += OnBarrierItemClickEvent);
        item.CreateBarrierItem(index);
    }

    /// <summary>Selects a stage.</summary>
    /// <param name="stage">Id of the stage; 0 selects the first one. The player's stage is 0 until the server has sent it.</param>
    private void OnBarrierItemClickEvent(int stage)
    {
        const int clearedText = 90022;
        clickStageId = Math.Max(stage, 1);
        var rounds = Table.GetRoundInfoListByStageId(clickStageId) ?? [];
        var wonRounds = HomeLandDefense_Barrier.CountWonRounds(clickStageId);
        var isWon = wonRounds == rounds.Count;
        Controls.Get<Label>("Text_Stage").Text = $"{Text(SharedTexts.Stage)} {clickStageId}";
        Controls.Get<Label>("Text_Round").Text = Text(SharedTexts.Round, $"{wonRounds}/{rounds.Count}");
        Controls.Get<Image>("Image_RoundPro").FillAmount = (float)wonRounds / Math.Max(rounds.Count, 1);
        ShowRounds(rounds);
        _island.Show(rounds.GetValueOrDefault(1)); // each battle begins with the first round

        isCanChallenge = !isWon && clickStageId == Player.HomeDefStage;
        _caption = isCanChallenge ? SharedTexts.Fight : SharedTexts.Locked;
        if (isWon)
        {
            _caption = clearedText;
        }
        Panel.SetEnterButton(_caption, isGrey: !isCanChallenge);
        Controls.Get("Text_Again").SetActive(isCanChallenge && wonRounds > 0);
        _stages.SetSelectedItem(clickStageId - 1);
    }

    private void ShowRounds(Dictionary<int, TowerRoundInfo> rounds)
    {
        var boxes = Controls.Get("GO_RewardBoxParent").Transform;
        var template = ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.HomeLandDefense_RewardBox2_prefab.LoadTemplate();
        while (boxes.ChildCount < rounds.Count)
        {
            SceneObject.Instantiate(template, boxes).AddComponent<HomeLandDefense_RewardBox>().RewardBoxClickEvent += OnRewardBoxClickEvent;
        }
        for (var i = 0; i < boxes.ChildCount; i++)
        {
            boxes.Child(i).Owner.SetActive(false);
            if (i < rounds.Count)
            {
                var awards = rounds[i + 1].AwardList;
                boxes.Child(i).GetComponent<HomeLandDefense_RewardBox>()!.InitRewardBox(
                    i, clickStageId, isShow: awards.Count > 0, awards.FirstOrDefault(), isShowLine: i < rounds.Count - 1);
            }
        }
    }

    private void OnRewardBoxClickEvent(int round, bool isWon)
    {
        if (Table.GetTowerRoundInfo(clickStageId, round)?.AwardList is { Count: > 0 } awards)
        {
            UIMgr.instance.OpenPanel<QuestRewardTip>().ShowItemList(
                awards, Text(SharedTexts.RewardPreview), isWon ? Text(SharedTexts.Claimed) : "", (int)(isWon ? BoxStatus.Taken : BoxStatus.NotEarned));
            return;
        }
        UIMgr.instance.OpenPanel<CommonDialogBox.RewardInfo>().ShowItemList([], Text(SharedTexts.RewardPreview), "策划没有配置奖励."); // "The designers haven't set a reward"
    }

    /// <summary>Returns to the player's current stage when a message about rewards has been closed.</summary>
    private void ON_SMT_UI_HomeLandDefRewardClose()
    {
        if (Owner.ActiveInHierarchy)
        {
            TurnStageRound();
            Panel.StartRoutine(ShowCurStageItem(clickStageId - 1));
        }
    }
}
