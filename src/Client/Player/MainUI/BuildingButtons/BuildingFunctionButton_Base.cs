using Vantor.Sys.Building.Data;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Main.BuildingButton;

/// <summary>Base class for the groups of buttons around a selected building.</summary>
public abstract class BuildingFunctionButton_Base : SkinPart, IBuildingButton
{
    /// <summary>Seconds between the appearance of two buttons.</summary>
    private const float _interval = 0.05f;

    private Action? _OnCloseEvent;

    protected BuildingData _BuildingData { get; private set; } = null!;

    /// <summary>Id of the building. On the world map, combined with the guild's id (see <see cref="MainMapSceneController.GuildFactor"/>).</summary>
    protected int ServerId { get; private set; }

    /// <summary>The buttons in the order in which they appear.</summary>
    protected List<SceneObject> ButtonList { get; } = [];

    /// <param name="index">Id of the building.</param>
    public void ShowBuildingButton(BuildingData? data, int index)
    {
        if (data == null) // the building is still being placed, or has been removed
        {
            _OnCloseEvent?.Invoke();
            return;
        }
        (_BuildingData, ServerId) = (data, index);
        ResetInfo();
    }

    public void ResetInfo()
    {
        ShowUpgradeButton();
        ShowFuncImage();
        ReorderButton(); // lets the buttons appear one after the other
    }

    public virtual void CloseBuildingButton() => Destroy(Owner);

    public virtual void SetPosition(Vector2 position) => Transform.LocalPosition = new Vector3(position, 0);

    public void AddCloseEvent(Action callback) => _OnCloseEvent += callback;

    public void SetVisible(bool isVisible) => Owner.SetActive(isVisible);

    /// <summary>Greys out a button that can't be used now. A click on it then shows why.</summary>
    protected static void SetGray(SceneObject button, bool isGray)
    {
        foreach (var image in button.GetComponentsInChildren<Image>(includeInactive: true))
        {
            image.SetGrey(isGray);
        }
    }

    /// <summary>Sets what a click on a button of the skin does, and adds the button to <see cref="ButtonList"/>.</summary>
    protected SceneObject AddButton(string name, Action onClick)
    {
        Controls.OnClick(name, onClick);
        var button = Controls.Get(name);
        ButtonList.Add(button);
        return button;
    }

    /// <summary>Adds the buttons Btn_Func1, Btn_Func2 and so on, as many as the skin has.</summary>
    /// <param name="onClick">Called when one of them is clicked; the argument is its number, from 1.</param>
    protected List<BuildingFunctionButton_Guild_Func> AddFunctions(Action<int> onClick)
    {
        var functions = new List<BuildingFunctionButton_Guild_Func>();
        while (Controls.GetObject($"Btn_Func{functions.Count + 1}") != null)
        {
            var function = Controls.Get<Button>($"Btn_Func{functions.Count + 1}").Owner.AddComponent<BuildingFunctionButton_Guild_Func>();
            functions.Add(function);
            function.FuncId = functions.Count;
            function.OnFunctButtonClick += onClick;
            ButtonList.Add(function.Owner);
        }
        return functions;
    }

    /// <summary>Updates the buttons for information and upgrades.</summary>
    protected virtual void ShowUpgradeButton()
    {
    }

    /// <summary>Updates what else depends on the building: other buttons, or its name and level.</summary>
    protected virtual void ShowFuncImage()
    {
    }

    /// <summary>Closes the group of buttons, and tells the main screen.</summary>
    protected void _InvokeOnCloseEvent()
    {
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_BuildingButtonClosed, 0, 0);
        _OnCloseEvent?.Invoke();
    }

    /// <summary>Lets the visible buttons appear one after the other. Despite its name, doesn't change their order.</summary>
    private void ReorderButton()
    {
        var delay = 0f;
        foreach (var button in ButtonList)
        {
            var content = button.Transform.Find("GO_Content");
            if (button.ActiveSelf && content != null && content.Owner.TryGetComponent<UIAnimationCtrl>(out var animation))
            {
                animation.Play(delay, begun: null, IndexId: 1); // the first animation that the skin defines for the button
                delay += _interval;
            }
        }
    }
}
