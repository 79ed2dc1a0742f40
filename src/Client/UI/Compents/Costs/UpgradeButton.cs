using Vantor.Sys.Item;
using Vantor.UI.AcquisitionMode;

namespace Vantor.UI.Compents;

/// <summary>
/// A button with up to three costs. While the player lacks one of them it is grey; what he can do about that depends on
/// <see cref="SetGemstoneMode"/> and <see cref="AutoToMall"/>. The upgrade itself is up to the screen.
/// </summary>
public sealed partial class UpgradeButton : SkinPart
{
    private const int _gems = -(int)ResourceType.RT_Gem;

    /// <summary>A null stands for a line that the skin doesn't have.</summary>
    private readonly List<CondtionInfo?> CondtionInfoList = [];
    private Button? _Button;
    private Label? Text_Name;
    private SceneObject? GO_Condition;
    private bool GemstoneMode;
    private float DownDuration;
    private float LastDown;

    public delegate void OnUpgradeButtonClick();

    /// <summary>
    /// Also called when only gems are lacking, after the gem shop has been offered: ask <see cref="GetCondtion"/> before paying.
    /// </summary>
    public event OnUpgradeButtonClick? OnUpgradeButtonClickEvent;

    /// <summary>A cost in gems keeps the button enabled: who has too few is shown to the gem shop.</summary>
    public bool AutoToMall { get; set; } = true;

    private IEnumerable<CondtionInfo> Costs => CondtionInfoList.OfType<CondtionInfo>();

    /// <param name="IndexId">The line, from 0 to 2.</param>
    /// <param name="ItemId">Or the type of a resource.</param>
    /// <param name="ItemNum">How much it costs; 0 hides the line.</param>
    /// <param name="ShowNum">With what the player has: "3/5".</param>
    /// <param name="CustomNum">What he has of a custom cost.</param>
    /// <returns>He has enough.</returns>
    public bool SetCondtion(int IndexId, UpdateButton_ItemType Type, int ItemId, int ItemNum, bool ShowNum = false, int CustomNum = 0)
    {
        SetUp();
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
            cost.ItemNum = Count(Type, ItemId, CustomNum);
            cost.CondtionStatus = cost.ItemNum >= ItemNum;
            ShowIcon(cost);
            cost.aText.Text = Write(cost, ShowNum);
        }
        cost.ShowLack();
        SetEnable(GetCondtion());
        UITools.GetInstance().RefreshContentSizeFitter(GO_Condition);
        return cost.CondtionStatus;
    }

    /// <summary>The player has enough of everything.</summary>
    public bool GetCondtion() => Costs.All(static cost => cost.CondtionStatus);

    public void SetConditonVisible(int IndexId, bool v)
    {
        SetUp();
        CondtionInfoList[IndexId]!.obj.SetActive(v);
    }

    public void SetText_Name(string aName)
    {
        SetUp();
        if (Text_Name == null)
        {
            return;
        }
        if (Text_Name.Owner.TryGetComponent<GlobalizationTextCtrl>(out var fixedText))
        {
            fixedText.RestTextId(0);
        }
        Text_Name.Text = aName;
    }

    /// <summary>The button is never grey: it shows where to get what the player lacks.</summary>
    public void SetGemstoneMode(bool v)
    {
        SetUp();
        GemstoneMode = v;
        SetEnable(GetCondtion());
    }

    public void SetEnable(bool v)
    {
        SetButtonEnable(v);
        SetGrey(!GemstoneMode && !v);
    }

    /// <summary>Its look stays. In gemstone mode, and with a cost in gems, it can be pressed all the same.</summary>
    public void SetButtonEnable(bool v)
    {
        SetUp();
        if (_Button != null)
        {
            _Button.Enabled = v || GemstoneMode || (AutoToMall && Costs.Any(static cost => cost.ItemId == _gems));
        }
    }

    public bool GetButtonEnable()
    {
        SetUp();
        return _Button != null && _Button.Enabled;
    }

    /// <param name="v">Grey and without costs, for what can't be upgraded any further.</param>
    public void SetMaterial(bool v)
    {
        SetUp();
        SetGrey(v);
        if (v)
        {
            SetActive(GO_Condition, false);
        }
    }

    /// <summary>A finger that stays on the button presses it again and again.</summary>
    /// <param name="DownDuration">Seconds from one to the next.</param>
    public void InitLongPress(float DownDuration)
    {
        SetUp();
        this.DownDuration = DownDuration;
        if (_Button == null)
        {
            return;
        }
        UITools.GetInstance().AddTriggersListener(_Button.Owner, PointerRole.Down, () => LastDown = _Button.Enabled ? this.DownDuration : 0);
        UITools.GetInstance().AddTriggersListener(_Button.Owner, PointerRole.Up, StopLongPress);
    }

    public void StopLongPress() => LastDown = 0;

    protected override void Created() => SetUp();

    protected override void Frame()
    {
        if (LastDown > 0)
        {
            LastDown -= Time.Delta;
            if (LastDown <= 0)
            {
                LastDown = DownDuration; // first: the click may end the long press
                if (!Press())
                {
                    StopLongPress();
                }
            }
        }
    }

    protected override void Deactivated() => StopLongPress();

    /// <summary>Screens fill the button before it is seen for the first time.</summary>
    private void SetUp()
    {
        if (CondtionInfoList.Count > 0)
        {
            return;
        }
        _Button = GetComponent<Button>() is var own && own != null ? own : Controls.GetObjectComponent<Button>("Button");
        if (_Button != null)
        {
            _Button.Clicked.Add(() => Press());
        }
        Text_Name = Controls.GetObjectComponent<Label>("Text_Name");
        GO_Condition = Controls.GetObject("GO_Condition");
        for (var i = 1; i <= 3; i++)
        {
            CondtionInfoList.Add(Find(Controls.GetObject($"Condition{i}")));
        }
    }

    private static CondtionInfo? Find(SceneObject? line)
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

    private static uint Count(UpdateButton_ItemType type, int itemId, int customNum) => type switch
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

    /// <summary>"5" or "3/5", with what is too little in red.</summary>
    private static string Write(CondtionInfo cost, bool showNum)
    {
        var tools = UITools.GetInstance();
        var needed = tools.ShowNumber((uint)cost.NeedCount);
        if (!showNum)
        {
            return Mark(needed);
        }
        return cost.ItemType == UpdateButton_ItemType.Resource ? needed : $"{Mark(tools.ShowNumber(cost.ItemNum))}/{needed}";

        string Mark(string text) => cost.CondtionStatus ? text : cost.Light == null ? text.InRed() : text.InDarkRed();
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

    /// <returns>A finger that stays may press again.</returns>
    private bool Press()
    {
        if (GetCondtion())
        {
            OnUpgradeButtonClickEvent?.Invoke();
            return _Button != null && _Button.IsActive;
        }
        if (GemstoneMode && Lacking() is { Count: > 0 } lacking)
        {
            UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show(lacking, 0);
            return false;
        }
        if (!GemstoneMode && AutoToMall && Costs.Any(static cost => !cost.CondtionStatus && cost.ItemId == _gems))
        {
            MessagePanelMgr.GetInstance().OfferGems();
        }
        OnUpgradeButtonClickEvent?.Invoke();
        return false;
    }

    private List<AcquisitionMode_ItemInfo> Lacking() =>
    [
        .. Costs.Where(static cost => cost.obj.ActiveInHierarchy && !cost.CondtionStatus && cost.ItemType != UpdateButton_ItemType.Custom)
            .Select(static cost => new AcquisitionMode_ItemInfo { GameItemId = cost.ItemId, Count = cost.NeedCount, Num = (int)cost.ItemNum }),
    ];
}
