using ItemMsg;

namespace Vantor.UI.CommonDialogBox;

/// <summary>The panel in which a reward box opens and shows its contents: first one reward after another, then all together.</summary>
public sealed class RewardBoxOpenTip : UIBase_Info
{
    private const float _smallCardScale = 0.6f;
    private const int _cardsPerLine = 5;

    /// <summary>Distance between two lines of cards in the overview.</summary>
    private const float _lineHeight = 232;

    /// <summary>Height that the overview needs for its edges, in addition to the lines.</summary>
    private const float _edgeHeight = 10;

    /// <summary>The large cards, in the order in which they are shown.</summary>
    private readonly List<RewardBox_ItemBase> _showList = [];

    /// <summary>Amounts of the resources that the overview shows as sums, by the names of their labels.</summary>
    private readonly Dictionary<string, long> _sums = [];

    /// <summary>The card that is shown alone; null before the first one.</summary>
    private RewardBox_ItemBase? _curShowItem;

    /// <summary>Number of rewards that have been shown.</summary>
    private int _curShowItemIdx;

    /// <summary>Item id of the reward box.</summary>
    private int _itemId;

    /// <summary>What <see cref="ShowNextStep"/> does when it is called next, usually by a click.</summary>
    private Step _curStep;

    private enum Step
    {
        /// <summary>Opens the box.</summary>
        Box,
        /// <summary>Shows the next reward alone or, after the last one, the overview.</summary>
        Single,
        /// <summary>Shows the overview of all rewards.</summary>
        All,
        /// <summary>Closes the panel. The overview is visible until then.</summary>
        Over,
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.CommonDialogBox.RewardBoxOpenTip.Prefab.RewardBoxOpenTip_prefab;

    public override void OnCreate()
    {
        Controls.OnClick("Btn_Cover", ShowNextStep);
        Controls.OnClick("Btn_Skip", Skip);
        Controls.Get("RewardBox").AddComponent<RewardBox_Event>().Init(ShowNextStep); // plays the opening of the box, then goes on
    }

    /// <summary>Opens a reward box and shows its contents. Calling it again with the same id changes nothing.</summary>
    public void Init(int itemId, IReadOnlyList<ITEM_INFO> itemList, IReadOnlyList<RESOURCE_INFO> resList)
    {
        if (itemId == _itemId)
        {
            return;
        }
        _itemId = itemId;
        Loger.LogWarning("rewardBox Open itemId :{0} ,  itemCount :{1},  resCount:{2}", itemId, itemList.Count, resList.Count);
        var box = SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(itemId);
        if (box != null)
        {
            var defaultPicture = ABResourcesFolder.GetInstance().UI.CommonDialogBox.RewardBoxOpenTip.Icon.Box_1001001_png;
            Controls.Get<Image>("Image_Box").Sprite = new UIResourcesMgr_Base(defaultPicture.BundleName).GetIcon($"Box_{box.Icon}.png", defaultPicture.AssetName);
        }
        var templates = ABResourcesFolder.GetInstance().UI.CommonDialogBox.RewardBoxOpenTip.Prefab;
        foreach (var info in resList)
        {
            Add<RewardBox_ResItem>(templates.ResItem_prefab, (card, _) => card.Init(info), hasSum: AddToSum(info));
        }
        foreach (var info in itemList)
        {
            Add<RewardBox_CardItem>(templates.CardItem_prefab, (card, isSingle) => card.Init(info, isSingle));
        }
        ShowRemainingCount();
        _curStep = Step.Box;
        ShowNextStep();
    }

    /// <summary>Returns whether the panel may close. Until the player has seen all rewards, shows the overview and returns false.</summary>
    public override bool OnCloseQuery()
    {
        if (_curStep == Step.Over)
        {
            return true;
        }
        Skip();
        return false;
    }

    public void ShowNextStep()
    {
        if (_curStep == Step.Single && _curShowItemIdx == _showList.Count)
        {
            _curStep = Step.All;
        }
        Controls.Get("RewardBox").SetActive(_curStep == Step.Box);
        Controls.Get("SingleDisplay").SetActive(_curStep == Step.Single);
        Controls.Get("AllDisplay").SetActive(_curStep is Step.All or Step.Over);
        Controls.Get("Btn_Skip").SetActive(_curStep is Step.Box or Step.Single);
        Controls.Get("GO_Rest").SetActive(_curStep is Step.Box or Step.Single);
        switch (_curStep)
        {
            case Step.Box:
                _curStep = Step.Single;
                break;
            case Step.Single:
                ShowNextReward();
                break;
            case Step.All:
                FitOverview();
                _curStep = Step.Over;
                break;
            default:
                Close();
                break;
        }
    }

    private void Skip()
    {
        _curStep = Step.All;
        ShowNextStep();
    }

    private void ShowNextReward()
    {
        if (_curShowItem != null)
        {
            _curShowItem.Show(false);
        }
        _curShowItem = _showList[_curShowItemIdx++];
        _curShowItem.Show(true);
        ShowRemainingCount();
    }

    /// <summary>Makes the overview as high as its cards. More than two lines scroll.</summary>
    private void FitOverview()
    {
        var overview = Controls.Get<LayoutElement>("SV_Rewards");
        var cards = Controls.Get("GO_Rewards").Transform.ChildCount;
        overview.Owner.SetActive(cards > 0);
        overview.Min = overview.Preferred = overview.Preferred with { Y = _edgeHeight + (cards > _cardsPerLine ? 2 * _lineHeight : _lineHeight) };
    }

    private void ShowRemainingCount() => Controls.Get<Label>("Text_RewardNum").Text = (_showList.Count - _curShowItemIdx).ToString();

    /// <summary>Adds gold or crystal to the sums of the overview. Returns false for other resources.</summary>
    private bool AddToSum(RESOURCE_INFO info)
    {
        var label = (ResourceType)info.ResourceType switch
        {
            ResourceType.RT_Gold => "Text_Res1",
            ResourceType.RT_Crystal => "Text_Res3",
            _ => null,
        };
        if (label == null)
        {
            return false;
        }
        _sums[label] = _sums.GetValueOrDefault(label) + info.Count;
        var text = Controls.Get<Label>(label);
        text.Text = _sums[label].ToString();
        text.Transform.Parent!.Owner.SetActive(true);
        Controls.Get("GO_Res").SetActive(true);
        return true;
    }

    /// <summary>
    /// Adds a large card, which is shown alone, and a small one for the overview. Rewards that are part of a sum get no small
    /// card.
    /// </summary>
    private void Add<T>(AssetInfo template, Action<T, bool> fill, bool hasSum = false) where T : RewardBox_ItemBase, new()
    {
        var single = Make("SingleDisplay", isSingle: true);
        single.Owner.SetActive(false);
        _showList.Add(single);
        if (!hasSum)
        {
            Make("GO_Rewards", isSingle: false).Transform.LocalScale = new Vector3(_smallCardScale);
        }

        T Make(string parent, bool isSingle)
        {
            var card = ResourcesManager.Instance.Instantiate(template, Controls.Get(parent).Transform)!.AddComponent<T>();
            fill(card, isSingle);
            return card;
        }
    }
}
