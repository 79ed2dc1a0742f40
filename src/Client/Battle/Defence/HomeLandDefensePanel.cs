using Vantor.Battle;
using Vantor.Game.Map;
using Vantor.Sys.Quest;
using Vantor.UI.Account;
using Vantor.UI.Compents.Hero;
using Vantor.UI.LayoutManager;
using Vantor.UI.Quest;

namespace Vantor.UI.Battle.HomeLandDefense;

/// <summary>
/// The defence of the homeland: its stages, the island with the sides from which the next attackers come, and what each round brings.
/// </summary>
public sealed class HomeLandDefensePanel : UIBase_Panel
{
    private const int _stage = 506015;
    private const int _round = 90023;
    private const int _cleared = 90022;
    private const int _locked = 66;
    private const int _fight = 90024;

    private InfiniteScrollView3 _stages = null!;
    private SiegeStage _island = null!;
    private int clickStageId;
    private bool isCanChallenge;

    private static HomeLandDefenseInfoMgr Table => SchemeMgr.singleton.GetHomeLandDefenseInfoMgr();

    private static PlayerData Player => PlayerSys.GetInstance().GetPlayerData();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.BattleInlet_HomeLandDefense_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        CloseWith("Button_Close");
        Controls.OnClick("Button_HomeLandDefInfo", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(FunctionOpenType.家园保卫战));
        Controls.OnClick("Button_Edit", static () => UIMgr.instance.OpenPanel<LayoutManagerList>());
        Controls.OnClick("Button_Enter", Enter);
        _island = Stages.Show(Controls.Get("GO_Stage"), "HomeUnderSiege.prefab")!.AddComponent<SiegeStage>();
        CreateBarrierItemParent();
        this.Hear(SysMessageTypes.SMT_UI_HomeLandDefRewardClose, () =>
        {
            TurnStageRound();
            ShowCurStageItem(clickStageId - 1);
        });
    }

    /// <summary>Chooses the stage that the player is in.</summary>
    public void TurnStageRound() => OnBarrierItemClickEvent(Player.HomeDefStage);

    /// <summary>Chooses a stage.</summary>
    public void OnBarrierItemClickEvent(int stage)
    {
        clickStageId = stage;
        var rounds = Table.GetRoundInfoListByStageId(stage) ?? [];
        var held = HomeLandDefense_Barrier.RoundsHeld(stage);
        var isHeld = held == rounds.Count;
        Controls.Get<Label>("Text_Stage").Text = $"{Text(_stage)} {stage}";
        Controls.Get<Label>("Text_Round").Text = Text(_round, $"{held}/{rounds.Count}");
        Controls.Get<Image>("Image_RoundPro").FillAmount = (float)held / Math.Max(rounds.Count, 1);
        ShowRounds(stage, rounds);
        _island.Show(rounds.GetValueOrDefault(1)); // each battle begins with it

        isCanChallenge = !isHeld && stage == Player.HomeDefStage;
        Controls.Get<Image>("Button_Enter").SetGrey(!isCanChallenge);
        Controls.Get("Button_Enter").GetComponentInChildren<Label>(includeInactive: true)!.Text = Text(isHeld ? _cleared : isCanChallenge ? _fight : _locked);
        Controls.Get("Text_Again").SetActive(isCanChallenge && held > 0);
        _stages.SetSelectedItem(stage - 1);
    }

    private void CreateBarrierItemParent()
    {
        _stages = Controls.Get<InfiniteScrollView3>("Content");
        _stages._OnItemShow += ShowStage;
        _stages._OnGetItem += static (cell, _) => cell.GetComponent<HomeLandDefense_BarrierItem2>();
        _stages.Init(Table.GetTotalStageCount(), ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.HomeLandDefense_BarrierItem2_prefab.LoadTemplate(), Player.HomeDefStage - 1);
        TurnStageRound();
    }

    private void ShowCurStageItem(int index) => _stages.SetContentPosByItemId(index);

    private void ShowStage(SceneObject cell, int index)
    {
        if (!cell.TryGetComponent<HomeLandDefense_BarrierItem2>(out var item))
        {
            item = cell.AddComponent<HomeLandDefense_BarrierItem2>();
            item.BarrierItemClickEvent += OnBarrierItemClickEvent;
        }
        item.CreateBarrierItem(index);
    }

    private void ShowRounds(int stage, Dictionary<int, TowerRoundInfo> rounds)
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
                boxes.Child(i).GetComponent<HomeLandDefense_RewardBox>()!.InitRewardBox(i, stage, awards.Count > 0, awards.FirstOrDefault(), i < rounds.Count - 1);
            }
        }
    }

    private void OnRewardBoxClickEvent(int round, bool isHeld)
    {
        if (Table.GetTowerRoundInfo(clickStageId, round)?.AwardList is { Count: > 0 } awards)
        {
            UIMgr.instance.OpenPanel<QuestRewardTip>().ShowItemList(
                awards, Text(SharedTexts.RewardPreview), isHeld ? Text(SharedTexts.Claimed) : "", (int)(isHeld ? BoxStatus.Taken : BoxStatus.Short));
            return;
        }
        UIMgr.instance.OpenPanel<CommonDialogBox.RewardInfo>().ShowItemList([], Text(SharedTexts.RewardPreview), "策划没有配置奖励.");
    }

    private void Enter()
    {
        const int allCleared = 90032;
        var last = Table.GetTotalStageCount();
        if (Player.HomeDefStage == last && Player.HomeDefRound == Table.GetRoundInfoListByStageId(last)?.Count)
        {
            Toast(allCleared);
            return;
        }
        if (!isCanChallenge)
        {
            Toast(clickStageId < Player.HomeDefStage ? _cleared : _locked);
            return;
        }
        UIMgr.instance.CloseAll();
        Post(SysMessageTypes.SMT_UI_HideMainUI);
        MapView.GetInstance().LoadingSet(static () => BattleScheduler.singleton.RequestBattle(E_CombatType.HomeLand_Defense));
    }
}
