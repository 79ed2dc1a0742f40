using Vantor.Sys.Item;
using Vantor.UI.AcquisitionMode;

namespace Vantor.UI.Compents;

/// <summary>
/// A button with up to three costs. While the player can't pay one of them, the button is usually grey. The screen that contains the button performs the
/// upgrade.
/// </summary>
[ForContent]
public sealed partial class UpgradeButton : SkinPart
{
    private const int _gemItemId = -(int)ResourceType.RT_Gem;

    /// <summary>The costs by their lines. Null for a line that the skin doesn't have.</summary>
    private readonly List<CondtionInfo?> CondtionInfoList = [];
    private Button? _Button;
    private Label? Text_Name;
    /// <summary>The part of the skin with the lines for the costs.</summary>
    private SceneObject? GO_Condition;

    /// <summary>Whether the button is never grey, and a click shows where to get what the player lacks. Despite the name, not only for gems.</summary>
    private bool GemstoneMode;

    /// <summary>Seconds between two clicks while the player holds the button down.</summary>
    private float DownDuration;
    /// <summary>Despite its name, the seconds until the next click while the player holds the button down; otherwise 0.</summary>
    private float LastDown;

    public delegate void OnUpgradeButtonClick();

    /// <summary>
    /// Raised when the button is clicked, even if the player can't pay: check <see cref="GetCondtion"/> first. Not raised if the
    /// click shows where to get what the player lacks.
    /// </summary>
    public event OnUpgradeButtonClick? OnUpgradeButtonClickEvent;

    /// <summary>Whether a click offers packs of gems if the player has too few gems. Buttons that cost gems can then be clicked while grey.</summary>
    public bool AutoToMall { get; set; } = true;

    private IEnumerable<CondtionInfo> Costs => CondtionInfoList.OfType<CondtionInfo>();

    /// <summary>Sets a cost and shows it. Returns whether the player has enough.</summary>
    /// <param name="IndexId">The line, from 0 to 2.</param>
    /// <param name="ItemId">Id of the item, or type of the resource.</param>
    /// <param name="ItemNum">How much it costs; 0 hides the line.</param>
    /// <param name="ShowNum">Whether to show how much the player has, too: "3/5". Not for resources.</param>
    /// <param name="CustomNum">How much the player has of a cost that is neither an item nor a resource.</param>
    public bool SetCondtion(int IndexId, UpdateButton_ItemType Type, int ItemId, int ItemNum, bool ShowNum = false, int CustomNum = 0)
    {
        FindControls();
        SetActive(GO_Condition, true);
        var cost = CondtionInfoList[IndexId]!;
        var isShown = ItemNum != 0 && Type != UpdateButton_ItemType.None;
        cost.obj.SetActive(isShown);
        cost.ItemType = Type;
        cost.NeedCount = ItemNum;
        cost.ItemId = 0;
        cost.CondtionStatus = true;
        if (isShown)
        {
            cost.ItemId = Type == UpdateButton_ItemType.Resource ? -ItemId : ItemId;
            cost.ItemNum = CountOwned(Type, ItemId, CustomNum); // cost.ItemNum is what the player has, the parameter ItemNum is the price
            cost.CondtionStatus = cost.ItemNum >= cost.NeedCount;
            ShowIcon(cost);
            cost.aText.Text = FormatCost(cost, ShowNum);
        }
        cost.ShowLack();
        SetEnable(GetCondtion());
        UITools.GetInstance().RefreshContentSizeFitter(GO_Condition);
        return cost.CondtionStatus;
    }

    /// <summary>Whether the player has enough for all costs.</summary>
    public bool GetCondtion() => Costs.All(static cost => cost.CondtionStatus);

    /// <summary>Shows or hides a cost.</summary>
    /// <param name="IndexId">The line, from 0 to 2.</param>
    public void SetConditonVisible(int IndexId, bool v)
    {
        FindControls();
        CondtionInfoList[IndexId]!.obj.SetActive(v);
    }

    /// <summary>Sets the caption of the button.</summary>
    public void SetText_Name(string aName)
    {
        FindControls();
        if (Text_Name == null)
        {
            return;
        }
        if (Text_Name.Owner.TryGetComponent<GlobalizationTextCtrl>(out var fixedText))
        {
            fixedText.RestTextId(0); // removes the fixed text, which would replace the caption
        }
        Text_Name.Text = aName;
    }

    /// <summary>Sets whether the button is never grey, and a click shows where to get what the player lacks. Despite the name, not only for gems.</summary>
    public void SetGemstoneMode(bool v)
    {
        FindControls();
        GemstoneMode = v;
        SetEnable(GetCondtion());
    }

    /// <summary>Enables the button, or makes it grey. A grey button can only be clicked in the cases that <see cref="SetButtonEnable"/> lists.</summary>
    public void SetEnable(bool v)
    {
        SetButtonEnable(v);
        SetGrey(!GemstoneMode && !v);
    }

    /// <summary>
    /// Enables or disables the button without changing its look. In gemstone mode, or with <see cref="AutoToMall"/> and a
    /// cost in gems, it stays enabled.
    /// </summary>
    public void SetButtonEnable(bool v)
    {
        FindControls();
        if (_Button != null)
        {
            _Button.Enabled = v || GemstoneMode || (AutoToMall && Costs.Any(static cost => cost.ItemId == _gemItemId));
        }
    }

    /// <summary>True makes the button grey and hides its costs. False only removes the grey.</summary>
    public void SetMaterial(bool v)
    {
        FindControls();
        SetGrey(v);
        if (v)
        {
            SetActive(GO_Condition, false);
        }
    }

    /// <summary>Makes the button grey for a moment, but not its costs. See <see cref="ButtonPause"/>.</summary>
    public void Pause()
    {
        FindControls();
        ButtonPause.Begin(_Button!);
    }

    /// <summary>Makes the button click again and again while the player holds it down.</summary>
    /// <param name="DownDuration">Seconds between two clicks.</param>
    public void InitLongPress(float DownDuration)
    {
        FindControls();
        this.DownDuration = DownDuration;
        if (_Button == null)
        {
            return;
        }
        UITools.GetInstance().AddTriggersListener(_Button.Owner, PointerEventKind.Down, () => LastDown = _Button.Enabled ? this.DownDuration : 0);
        UITools.GetInstance().AddTriggersListener(_Button.Owner, PointerEventKind.Up, StopLongPress);
    }

    public void StopLongPress() => LastDown = 0;

    protected override void Created() => FindControls();

    protected override void Frame()
    {
        if (LastDown > 0)
        {
            LastDown -= Time.Delta;
            if (LastDown <= 0)
            {
                LastDown = DownDuration; // set before the click, which may end the long press
                if (!HandleClick())
                {
                    StopLongPress();
                }
            }
        }
    }

    protected override void Deactivated() => StopLongPress();

    /// <summary>Finds the controls on first use, since screens fill the button before it is shown for the first time.</summary>
    private void FindControls()
    {
        if (CondtionInfoList.Count > 0)
        {
            return;
        }
        _Button = GetComponent<Button>() is var ownButton && ownButton != null ? ownButton : Controls.GetObjectComponent<Button>("Button");
        if (_Button != null)
        {
            _Button.Clicked.Add(() => HandleClick());
        }
        Text_Name = Controls.GetObjectComponent<Label>("Text_Name");
        GO_Condition = Controls.GetObject("GO_Condition");
        for (var i = 1; i <= 3; i++)
        {
            CondtionInfoList.Add(FindCost(Controls.GetObject($"Condition{i}")));
        }
    }

    private static CondtionInfo? FindCost(SceneObject? line)
    {
        if (line == null)
        {
            return null;
        }
        var cost = new CondtionInfo
        {
            obj = line,
            aImage = line.Transform.Find("Image")!.Owner.GetComponent<Image>()!,
            aText = line.Transform.Find("Text")!.Owner.GetComponent<Label>()!,
        };
        line.GetOrAddComponent<ButtonCondition>().aCondtionInfo = cost;
        return cost;
    }

    private static uint CountOwned(UpdateButton_ItemType type, int itemId, int customNum) => type switch
    {
        UpdateButton_ItemType.Item => (uint)ItemSys.GetInstance().GetItemCount(itemId),
        UpdateButton_ItemType.Resource => PlayerSys.GetInstance().GetPlayerResource()[(ResourceType)itemId],
        _ => (uint)Math.Max(customNum, 0),
    };

    private static void ShowIcon(CondtionInfo cost)
    {
        if (cost.ItemType == UpdateButton_ItemType.Resource)
        {
            cost.aImage.Sprite = UIResourcesMgr.GetInstance().GetResoucesIcon_Small((ResourceType)(-cost.ItemId));
        }
        else if (cost.ItemType == UpdateButton_ItemType.Item && SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(cost.ItemId) is { } item)
        {
            cost.aImage.Sprite = UIResourcesMgr.GetInstance().GetItemIcon(item.Icon);
        }
    }

    /// <summary>Returns the text of a cost: "5", or "3/5" if the player has 3 of the 5 items.</summary>
    /// <param name="showNum">Whether to show how much the player has, too. Not for resources.</param>
    private static string FormatCost(CondtionInfo cost, bool showNum)
    {
        var tools = UITools.GetInstance();
        var needed = tools.ShowNumber((uint)cost.NeedCount);
        if (!showNum)
        {
            return ColorIfLacking(needed);
        }
        return cost.ItemType == UpdateButton_ItemType.Resource ? needed : $"{ColorIfLacking(tools.ShowNumber(cost.ItemNum))}/{needed}";

        string ColorIfLacking(string text)
        {
            if (cost.CondtionStatus)
            {
                return text;
            }
            return cost.LackBackground == null ? text.InRed() : text.InDarkRed(); // dark red is legible on the light background
        }
    }

    private static void SetActive(SceneObject? target, bool isActive)
    {
        if (target != null)
        {
            target.SetActive(isActive);
        }
    }

    private void SetGrey(bool isGrey)
    {
        if (_Button != null && _Button.Owner.TryGetComponent<Image>(out var image))
        {
            image.SetGrey(isGrey);
        }
    }

    /// <summary>Handles a click. Returns whether the button may click again while the player holds it down.</summary>
    private bool HandleClick()
    {
        if (GetCondtion())
        {
            OnUpgradeButtonClickEvent?.Invoke();
            return _Button != null && _Button.IsActive;
        }
        if (GemstoneMode && GetMissingItems() is { Count: > 0 } missing)
        {
            UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show(missing, SelectedId: 0);
            return false;
        }
        if (!GemstoneMode && AutoToMall && Costs.Any(static cost => !cost.CondtionStatus && cost.ItemId == _gemItemId))
        {
            MessagePanelMgr.GetInstance().OfferGems();
        }
        OnUpgradeButtonClickEvent?.Invoke();
        return false;
    }

    private List<AcquisitionMode_ItemInfo> GetMissingItems() =>
    [
        .. Costs.Where(static cost => cost.obj.ActiveInHierarchy && !cost.CondtionStatus && cost.ItemType != UpdateButton_ItemType.Custom)
            .Select(static cost => new AcquisitionMode_ItemInfo { GameItemId = cost.ItemId, Count = cost.NeedCount, Num = (int)cost.ItemNum }),
    ];
}
