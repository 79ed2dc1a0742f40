using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Hero;
using Vantor.UI.Build;
using Vantor.UI.Role;

namespace Vantor.UI.Main.BuildingButton;

/// <summary>The buttons of a building on the player's island: information, upgrade, removal, and the functions of its type.</summary>
public sealed class BuildingFunctionButton : BuildingFunctionButton_Base
{
    /// <summary>The id of a function is the building's type times this factor, plus the function's number within the building.</summary>
    private const int _typeFactor = 100_000;

    /// <summary>Id of the resonance crystal, the only function of the core. The core has type 1.</summary>
    private const int _resonance = (1 * _typeFactor) + 1;
    private const int _removeText = 6983;
    private const int _stopWorkText = 6033;

    private SceneObject Btn_Info = null!;
    private SceneObject Btn_Upgrade = null!;

    /// <summary>Stops the work on the building. If there is none, removes the building.</summary>
    private SceneObject Btn_UpgradeCancel = null!;

    /// <summary>One button for each function of the building. The guild's territory uses the same kind of button.</summary>
    private List<BuildingFunctionButton_Guild_Func> _functionButtons = null!;

    /// <summary>
    /// What each function does and how its button looks, by the id from <see cref="GetBuildingFuncId"/>. The button of a function without an entry only
    /// tells the player that the function doesn't exist yet.
    /// </summary>
    private Dictionary<int, (Action Run, Func<ButtonState> GetState)> BuildingFunctionList = null!;

    /// <summary>The building whose work <see cref="Btn_UpgradeCancel"/> offers to stop; null if the button offers to remove the building.</summary>
    private BuildingData? _offeredWork;

    /// <summary>
    /// Begins when the buttons appear at another building, and when the work has ended by itself, because <see cref="Btn_UpgradeCancel"/> then removes the
    /// building.
    /// </summary>
    private ClickPause _clickPause;

    /// <summary>The building for which the buttons were last shown; null before that.</summary>
    private BuildingData? _shownBuilding;

    private enum ButtonState
    {
        Hidden,
        Gray,
        Shown,
    }

    private BuildingBaseInfo Kind => SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(_BuildingData.BuildingId)!;

    private static SelfSceneController Home => SelfSceneController.GetInstance();

    /// <summary>Whether the building is being built or upgraded.</summary>
    private bool IsBusy => _BuildingData.EndTime > 0;

    public override void CloseBuildingButton()
    {
        Home.UnCheckShader(); // moves the camera back from a hero camp, and hides the range around the building
        base.CloseBuildingButton();
    }

    protected override void Created()
    {
        Btn_Info = AddButton("Btn_Info", OnBtn_InfoClick);
        Btn_Upgrade = AddButton("Btn_Upgrade", OnBtn_InfoClick); // the panel with the information can also upgrade the building, and speed up work
        Btn_UpgradeCancel = AddButton("Btn_UpgradeCancel", OnBtn_UpgradeCancelClick);
        _functionButtons = AddFunctions(OnFunctButtonClick);
        BuildingFunctionList = new()
        {
            [_resonance] = (
                static () => UIMgr.instance.OpenPanel<HeroSyncPanel>(),
                static () => PlayerSys.GetInstance().CheckFunctionOpened(Feature.ResonanceCrystal) ? ButtonState.Shown : ButtonState.Hidden),
            // Gold mines have type 2, crystal wells type 4.
            [2 * _typeFactor + 1] = (Collect, GetCollectState),
            [4 * _typeFactor + 1] = (Collect, GetCollectState),
            // Hero camps have type 7.
            [7 * _typeFactor + 1] = (Garrison, static () => ButtonState.Shown),
            // Towers of type 9 and shrines, type 10, can be changed into other kinds.
            [9 * _typeFactor + 1] = (OpenChangePanel, GetChangeState),
            [10 * _typeFactor + 1] = (OpenChangePanel, GetChangeState),
            // Decorations have type 100. The table gives them no function yet, so this button is never shown.
            [100 * _typeFactor + 1] = (static () => { }, static () => ButtonState.Shown),
        };
    }

    protected override void ShowUpgradeButton()
    {
        var hasWorkEnded = _BuildingData == _offeredWork && !IsBusy;
        if (hasWorkEnded || _BuildingData != _shownBuilding)
        {
            _clickPause = ClickPause.Begin();
        }
        _shownBuilding = _BuildingData;
        _offeredWork = IsBusy ? _BuildingData : null;
        var texts = GameStringMgr.GetInstance();
        var canUpgradeOrSpeedUp = IsBusy || BuildingSys.GetInstance().CanUpgrade(_BuildingData, CheckRes: true);
        Btn_Upgrade.SetActive(canUpgradeOrSpeedUp);
        Btn_Info.SetActive(!canUpgradeOrSpeedUp);
        Controls.Get("GO_Update").SetActive(!IsBusy);
        Controls.Get("GO_Immediately").SetActive(IsBusy);
        var isFree = IsBusy && _BuildingData.EndTime <= UITools.GetInstance().GetFreeSpeedUpTime(); // EndTime counts the seconds that are left
        Controls.Get<Label>("Text_GemNum").Text = isFree ? Text(SharedTexts.Free) : "";

        Btn_UpgradeCancel.SetActive(IsBusy || Kind.WhetherRemove == 1);
        var removalSplitsIsland = !Home.IsBuildingConnection(_BuildingData.IndexId);
        SetGray(Btn_UpgradeCancel, !IsBusy && removalSplitsIsland);
        Controls.Get<Label>("Text_UpgradeCancel").Text = Text(IsBusy ? _stopWorkText : _removeText);
        var shownLevel = Math.Max((int)_BuildingData.Level, 0) + 1; // Level counts from 0, and is -1 during the first construction
        Controls.Get<Label>("Text_Name").Text = $"{Text(Kind.NameId)} <color=#FFF770>{texts.GetLv()}{shownLevel}</color>";
    }

    protected override void ShowFuncImage()
    {
        var names = Kind.BuildingFuncNameIds is [not 0, ..] named ? named : []; // a list that begins with 0 means no functions
        foreach (var button in _functionButtons)
        {
            var number = button.FuncId;
            var state = number > names.Length ? ButtonState.Hidden : GetState(number);
            button.Owner.SetActive(state != ButtonState.Hidden);
            if (state != ButtonState.Hidden)
            {
                var hasNews = GetBuildingFuncId(number) == _resonance && HeroSyncSys.GetInstance().CheckCanUnlock();
                button.Show(UIResourcesMgr.GetInstance().GetBuildingFunc(Kind.BuildingType, number), Text(names[number - 1]), hasNews);
                SetGray(button.Owner, state == ButtonState.Gray);
            }
        }
    }

    private ButtonState GetState(int number) =>
        BuildingFunctionList.TryGetValue(GetBuildingFuncId(number), out var function) ? function.GetState() : ButtonState.Shown;

    private void OnFunctButtonClick(int number)
    {
        if (BuildingFunctionList.TryGetValue(GetBuildingFuncId(number), out var function))
        {
            function.Run();
            return;
        }
        Toast("暂无对应功能商口"); // "This function doesn't exist yet"
    }

    /// <summary>Returns the id of a function of this building.</summary>
    /// <param name="number">Number of the function within the building, from 1.</param>
    private int GetBuildingFuncId(int number) => (Kind.BuildingType * _typeFactor) + number;

    private void OnBtn_InfoClick() => UIMgr.instance.OpenPanel<Build.Info.BuildingInfoPanel>().ShowBuildingInfo(_BuildingData.BuildingId);

    private void OnBtn_UpgradeCancelClick()
    {
        const int wouldSplitIslandText = 6123;
        const int stopQuestionText = 6032;
        if (!_clickPause.IsOver)
        {
            return;
        }
        var building = _BuildingData.IndexId;
        if (!IsBusy && _BuildingData == _offeredWork) // the work has ended, but the button still offers to stop it
        {
            ShowUpgradeButton();
        }
        else if (IsBusy)
        {
            MessagePanelMgr.GetInstance().Ask(Text(stopQuestionText), () =>
            {
                if (BuildingSys.GetInstance().GetBuildingData(building) is { EndTime: > 0 })
                {
                    BuildingSys.GetInstance().CancelBuilding(building);
                }
            });
        }
        else if (Home.IsBuildingConnection(building)) // whether the other buildings stay connected to the core when this one is removed
        {
            var removed = MapData.GetInstance().GetLiftedBuilding(building) ?? MapData.GetInstance().FindBuilding(building);
            foreach (var smallBuilding in removed?.childBuilding ?? []) // those that stand on the removed building
            {
                BuildingSys.GetInstance().DeleteBuilding(smallBuilding.SeverID);
            }
            BuildingSys.GetInstance().DeleteBuilding(building);
        }
        else
        {
            Toast(wouldSplitIslandText);
        }
    }

    private void Collect()
    {
        var refusal = Home.CollectResource(_BuildingData.IndexId);
        if (refusal != 0)
        {
            Home.ShowResourceCollectInfo(refusal, (ResourceType)Kind.Protype, ShowType3: true); // ShowType3: also tells the player when it is too early
        }
        ShowFuncImage();
    }

    private ButtonState GetCollectState()
    {
        var canCollect = Home.CheckCanCollect(_BuildingData.IndexId) == 0; // other numbers are reasons why not
        return canCollect ? ButtonState.Shown : ButtonState.Gray;
    }

    private void Garrison() => UIMgr.instance.OpenPanel<GarrisonPanel>().BindHero(_BuildingData.IndexId);

    private void OpenChangePanel()
    {
        const int waitForWorkText = 6008;
        if (IsBusy)
        {
            Toast(waitForWorkText);
            return;
        }
        UIMgr.instance.OpenPanel<BuildingChangePanel>().Show(_BuildingData.IndexId);
    }

    private ButtonState GetChangeState()
    {
        var otherKinds = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingChangeIdList(_BuildingData.BuildingId);
        var isNew = _BuildingData.Level < 0; // during the first construction
        if (isNew || otherKinds is not { BuildingIdList.Count: > 0 })
        {
            return ButtonState.Hidden;
        }
        return IsBusy ? ButtonState.Gray : ButtonState.Shown;
    }
}
