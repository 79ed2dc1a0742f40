using System.Collections;
using ArenaMsg;
using QuestMsg;
using Vantor.Controller.Sound;
using Vantor.Sys.Arena;
using Vantor.UI.Account;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>
/// The panel for choosing a battle. A new kind needs a value in <see cref="InletType"/>, its texts in <see cref="BattleInletPanel_InletItem"/>, and a
/// <see cref="BattleInletPage"/>.
/// </summary>
public sealed class BattleInletPanel : UIBase_Panel
{
    private const int inletItemCount = (int)InletType.TypeCount;
    private const ulong oneDayTime = SysMgr.SecondsADay;

    private readonly List<BattleInletPanel_InletItem> inletItemList = [];
    private readonly Dictionary<InletType, BattleInletPage> _pages = [];

    /// <summary>The visible page; null before the player has chosen a kind of battle.</summary>
    private BattleInletPage? _shownPage;
    private BattleInlet_Plunder _plunder = null!;
    private BattleInlet_HomeLandDefense _homeLandDefense = null!;

    /// <summary>
    /// The chosen kind of battle; TypeCount for none. Opening the page of the Peak Arena, which isn't in the list, doesn't change this choice.
    /// </summary>
    private InletType curInletType = InletType.TypeCount;

    /// <summary>Whether <see cref="Reselect"/> skips the check that the chosen kind is unlocked.</summary>
    private bool openState;

    /// <summary>Whether the panel has to be updated after another screen has covered it.</summary>
    private bool _needsUpdate;

    /// <summary>Despite the name, the server time in seconds at which the next day begins.</summary>
    private ulong dailyQuestTotalTime;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.BattleInletPanel_prefab;

    public override void OnCreate()
    {
        const int entranceAnimation = 16;
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Controls.OnClick("Button_Close", OnButtonCloseClick);
        Controls.OnClick("Button_Info", OnButtonInfoClick);
        Controls.OnClick("Button_Enter", OnButtonEnterClick);
        SkinObject.GetComponent<UIAnimationGroupCtrl>()!.Play(entranceAnimation);
        dailyQuestTotalTime = SysMgr.GetInstance().GetNextDayTime();
        var skins = ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab;
        _plunder = AddPage<BattleInlet_Plunder>(InletType.Plunder, skins.BattleInlet_Plunder_prefab);
        AddPage<BattleInlet_Dungeon>(InletType.KingExp, skins.BattleInlet_Dungeon_prefab);
        AddPage<BattleInlet_PeakArena>(InletType.PeakArena, skins.BattleInlet_PeakArena_prefab);
        AddPage<BattleInlet_ShowdownArena>(InletType.ShowdownArena, skins.BattleInlet_ShowdownArena_prefab);
        _homeLandDefense = AddPage<BattleInlet_HomeLandDefense>(InletType.HomeLandDefense, skins.BattleInlet_HomeLandDefense_prefab);
        this.Hear<MSG_RESP_RECEIVE_REWARD>(SysMessageTypes.SMT_Quest_Reward, On_SMT_Quest_Reward);
    }

    public override bool OnCloseQuery() => SkinObject.ActiveSelf; // can't be closed while HidePanel hides it

    public override void OnReshowed()
    {
        if (_needsUpdate)
        {
            Reselect();
        }
    }

    public void OpenPlunderTab() => OpenTab(InletType.Plunder);

    /// <summary>Opens the page of the showdown.</summary>
    public void OpenArenaTab() => OpenTab(InletType.ShowdownArena);

    public void OpenHomeLandDefTab() => OpenTab(InletType.HomeLandDefense);

    public void OpenPeakArenaTab() => OpenTab(InletType.PeakArena);

    /// <summary>Selects the player's current stage in the Homeland Defence.</summary>
    public void TurnStageRound() => _homeLandDefense.TurnStageRound();

    /// <summary>Creates or updates the list of the kinds of battle. None of them is selected afterwards.</summary>
    public void CreateInletItem()
    {
        for (var i = inletItemList.Count; i < inletItemCount; i++)
        {
            var template = ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.BattleInletPanel_InletItem_prefab.LoadTemplate();
            var cell = SceneObject.Instantiate(template, Controls.Get("GO_InletItemParent").Transform);
            cell.Name = $"InletItem{i}";
            inletItemList.Add(cell.AddComponent<BattleInletPanel_InletItem>());
            inletItemList[i].InletItemClickEvent += OnInletItemClickEvent;
        }
        foreach (var (index, item) in inletItemList.Index())
        {
            item.InitItem(index);
        }
    }

    /// <summary>Chooses a kind of battle and shows its page, unless the kind is locked or its season is about to end.</summary>
    /// <param name="index">The kind of battle, an <see cref="InletType"/>.</param>
    /// <param name="openState">Whether to skip the check that the kind is unlocked.</param>
    public void OnInletItemClickEvent(int index, bool openState)
    {
        const int changeAnimation = 45;
        const int choiceSound = 387;
        this.openState = openState;
        var kind = (InletType)index;
        if (!_pages.TryGetValue(kind, out var page))
        {
            return; // TypeCount: no kind has been chosen yet
        }
        var isUnlocked = openState || PlayerSys.GetInstance().CheckFunctionOrExplain(page.Function); // tells the player what is missing
        if (!isUnlocked || page.WarnIfSeasonEnds())
        {
            return;
        }
        inletItemList.ForEach(static item => item.HideSelect());
        inletItemList[index].ShowSelect();
        if (_shownPage != null)
        {
            _shownPage.Owner.SetActive(false);
        }
        if (_shownPage != page)
        {
            UIMgr.instance.ClosePanelImmediately<PointRankChangeTipPanel>(); // belongs to the page that is hidden now
        }
        _shownPage = page;
        page.Owner.SetActive(true);
        Controls.Get("Button_Enter").SetActive(kind != InletType.ShowdownArena); // in the showdown, each opponent has a button
        SkinObject.GetComponent<UIAnimationGroupCtrl>()!.Play(changeAnimation);
        SoundController.singleton.PlaySound(choiceSound, (SceneObject?)null);
        if (kind != InletType.PeakArena)
        {
            curInletType = kind;
        }
        page.Show();
        Post(SysMessageTypes.SMT_CloseBattleInletPanel, 0, curInletType); // says that the player has chosen a kind of battle; closes nothing
    }

    /// <summary>Sets the title. All pages share it, like the large button.</summary>
    internal void SetTitle(int text) => Controls.Get<Label>("Text_Title").Text = Text(text);

    /// <summary>Sets the text and the look of the large button.</summary>
    internal void SetEnterButton(int text, bool isGrey = false)
    {
        Controls.Get("Button_Enter").SetCaption(Text(text));
        Controls.Get<Image>("Button_Enter").SetGrey(isGrey);
    }

    /// <summary>Updates the list, and the page of the chosen kind. The page of the Peak Arena updates itself.</summary>
    internal void Reselect()
    {
        _needsUpdate = !SkinObject.ActiveInHierarchy;
        if (!_needsUpdate)
        {
            CreateInletItem();
            if (_shownPage is not BattleInlet_PeakArena)
            {
                OnInletItemClickEvent((int)curInletType, openState);
            }
        }
    }

    /// <summary>Hides the panel while a showdown is being loaded. The panel can't be closed until it is shown again.</summary>
    internal void HidePanel()
    {
        SkinObject.SetActive(false);
        ResetCullingMask(); // shows the scene, which this panel has hidden
    }

    /// <summary>Shows the panel again after <see cref="HidePanel"/>.</summary>
    internal void ShowPanel()
    {
        SkinObject.SetActive(true);
        SetFullPanel();
        OnReshowed();
    }

    /// <summary>
    /// Chooses the expedition instead of the showdown, whose season is about to end. The showdown's page stays visible until the panel is updated.
    /// </summary>
    internal void UnselectShowdown() => curInletType = InletType.KingExp;

    protected override void Frame()
    {
        const float delaySeconds = 2;
        if (SysMgr.GetInstance().ServerTime_Second >= dailyQuestTotalTime)
        {
            dailyQuestTotalTime += oneDayTime;
            _plunder.RefreshDailyQuest();
            StartRoutine(RefreshView(delaySeconds));
        }
        if (_pages.TryGetValue(curInletType, out var chosen)) // not _shownPage: after UnselectShowdown, the showdown is still shown, but not chosen
        {
            chosen.ShowTime();
        }
    }

    private T AddPage<T>(InletType kind, AssetInfo skin) where T : BattleInletPage, new()
    {
        var page = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_InletDescParent").Transform)!.AddComponent<T>();
        page.Init(this);
        page.Owner.SetActive(false);
        _pages.Add(kind, page);
        return page;
    }

    /// <summary>Opens the page of a kind of battle. If its season is about to end, a newly opened panel shows the raids instead.</summary>
    private void OpenTab(InletType kind)
    {
        CreateInletItem();
        OnInletItemClickEvent((int)kind, openState: true);
        if (_shownPage == null)
        {
            OnInletItemClickEvent((int)InletType.Plunder, openState: true);
        }
    }

    /// <summary>Updates the panel on a new day, once the server has had time to begin it.</summary>
    private IEnumerator RefreshView(float seconds)
    {
        yield return Wait.Seconds(seconds);
        ArenaSys.GetInstance().RequestReward(EM_ARENA_TYPE.EArenaShowdown); // asks whether there is a reward for the day that has ended
        openState = true; // no check, because the page of the chosen kind is open already
        Reselect();
    }

    private void OnButtonCloseClick() => Close();

    private void OnButtonInfoClick()
    {
        if (_shownPage != null)
        {
            UIMgr.instance.OpenPanel<HelpPanel>().Show(_shownPage.Function);
        }
    }

    private void OnButtonEnterClick() => _shownPage.IfThere(static page => page.Enter());

    /// <summary>Shows the reward of a box in the Peak Arena, and updates the panel. The main screen shows the rewards for raids.</summary>
    private void On_SMT_Quest_Reward(int result, MSG_RESP_RECEIVE_REWARD reply)
    {
        const int alreadyClaimed = 4;
        var isRequestedHere = SkinObject.ActiveInHierarchy; // if another screen covers this panel, that screen has requested the reward
        if (result == alreadyClaimed && isRequestedHere)
        {
            Toast(SharedTexts.Claimed);
        }
        else if (result == 0)
        {
            if (reply.Type == RECEIVE_REWARD_TYPE.RrttQuest && isRequestedHere) // the boxes count as quests
            {
                CommonDialogBox.RewardInfo.ShowGained(reply.ItemData, reply.ResourceData);
            }
            Reselect();
        }
    }
}
