using Vantor.Sys.Building;

namespace Vantor.UI.Main;

/// <summary>
/// The bar with the player's balances at the top of a screen. Add it to the <c>ResourceBar</c> of the skin. The bar shows gold, crystal and gems; for
/// other balances, call <see cref="Show"/>.
/// </summary>
public sealed partial class PlayerResourcesPanel : Component
{
    private ControlIndex? _controls;
    private ResourceSlot _gem = null!;
    private ResourceSlot _gold = null!;
    private ResourceSlot _crystal = null!;
    private ResourceSlot _exp = null!;

    /// <summary>Slots for other resources. <see cref="_items"/> are for items, <see cref="_cards"/> is for cards of a building or fragments of a hero.</summary>
    private ResourceSlot[] _others = [];
    private ResourceSlot[] _items = [];
    private ResourceSlot _cards = null!;
    private ResourceSlot[] _slots = [];

    /// <summary>Shows how full the island's stores are with gold. <see cref="_crystalStores"/> does so for crystal.</summary>
    private ResourcesProccess _goldStores = null!;
    private ResourcesProccess _crystalStores = null!;

    /// <summary>Shows these balances and nothing else, for example <c>Show(Exp, Crystal, Gems)</c>. Their order doesn't matter.</summary>
    public void Show(params ReadOnlySpan<Balance> balances)
    {
        FindControls();
        var (usedOthers, usedItems) = (0, 0); // how many of these slots are filled
        List<ResourceSlot> shown = [];
        foreach (var balance in balances)
        {
            if (balance == default) // the caller has passed default to show nothing
            {
                continue;
            }
            var slot = Array.Find([_gold, _crystal, _gem, _exp], fixedSlot => fixedSlot.Resource == balance);
            if (slot == null)
            {
                slot = balance.IsCardsOrFragments ? _cards : balance.ItemId > 0 ? _items[usedItems++] : _others[usedOthers++];
                slot.SetResource(balance);
            }
            shown.Add(slot);
        }
        Array.ForEach(_slots, slot => slot.IsShown = shown.Contains(slot));
        ShowAmounts(animate: false);
    }

    /// <summary>Shows the gem icon with a plus only if gems can be bought. An icon without a plus lies below it.</summary>
    public void CheckShowImage_Gem() => _gem.Icon.Owner.SetActive(PlayerSys.GetInstance().CheckFunctionOpened(Feature.GemPacks));

    /// <summary>Returns the position of the icon to which a reward flies, relative to the lower left corner of the interface.</summary>
    public Vector2 GetResPositon(ResourceType type)
    {
        var icon = type switch
        {
            ResourceType.RT_Crystal => _crystal.Icon,
            ResourceType.RT_Gem => _gem.Icon,
            _ => _gold.Icon,
        };
        var canvas = (RectTransform)UIMgr.instance.GetBaseCanvas().Transform;
        var position = canvas.InverseTransformPoint(icon.Position);
        return new Vector2(position.X, position.Y) + (canvas.Size / 2);
    }

    protected override void Created()
    {
        FindControls();
        CoverOtherBars(); // only the bar of the newest panel is visible
        // The messages about the guild are for its funds, which some bars show.
        foreach (var kind in (SysMessageTypes[])[
            SysMessageTypes.SMT_ShowPlayerResource, SysMessageTypes.SMT_Item_RefreshItemList, SysMessageTypes.SMT_Guild_Info, SysMessageTypes.SMT_Guild_Modify_Notice])
        {
            this.Hear(kind, () => ShowAmounts(animate: true));
        }
    }

    protected override void Started()
    {
        ShowAmounts(animate: false);
        SetCollectTarget();
    }

    protected override void Destroyed() => UncoverOtherBars();

    private void ShowAmounts(bool animate)
    {
        foreach (var slot in _slots)
        {
            slot.ShowAmount(animate);
        }
        _goldStores.SetValue(ResourceBuildingSys.GetInstance().GetResourcePre(ResourceType.RT_Gold), animate);
        _crystalStores.SetValue(ResourceBuildingSys.GetInstance().GetResourcePre(ResourceType.RT_Crystal), animate);
    }

    /// <summary>Finds the controls on the first call, which comes from <see cref="Show"/> or <see cref="Created"/>.</summary>
    private void FindControls()
    {
        if (_controls != null)
        {
            return;
        }
        _controls = Owner.Controls();
        _gold = FindSlot("Gold", Balance.Gold, "Btn_Glod");
        _crystal = FindSlot("Crystal", Balance.Crystal);
        _gem = FindSlot("Gem", Balance.Gems);
        _exp = FindSlot("Exp", Balance.Exp);
        _others = [FindSlot("Res2"), FindSlot("Res3")];
        _items = [FindItemSlot("Btn_Item1"), FindItemSlot("Btn_Item2")];
        _cards = FindItemSlot("Btn_Item3");
        _slots = [_gold, _crystal, _gem, _exp, .. _others, .. _items, _cards];
        _goldStores = _controls.Get("Image_GoldProgress").GetOrAddComponent<ResourcesProccess>();
        _crystalStores = _controls.Get("Image_CrystalProgress").GetOrAddComponent<ResourcesProccess>();
        foreach (var slot in _slots)
        {
            _controls.OnClick(slot.Button.Name, () => OnClick(slot));
        }
        CheckShowImage_Gem();
    }

    private ResourceSlot FindSlot(string name, Balance balance = default, string? button = null) =>
        new(_controls!.Get(button ?? $"Btn_{name}"), _controls.Get($"Image_{name}").Transform, _controls.Get($"Text_{name}"), balance);

    private ResourceSlot FindItemSlot(string name)
    {
        var button = _controls!.Get(name).Transform;
        return new(button.Owner, button.Find("Image_Item")!, button.Find("Text_Item")!.Owner, default);
    }

    /// <summary>Makes collected resources fly to this bar. Does nothing unless the bar belongs to the main screen.</summary>
    private void SetCollectTarget()
    {
        if (!Transform.IsChildOf(UIMgr.instance.GetLayer(UILayer.Main)))
        {
            return;
        }
        UITools.GetInstance().RefreshContentSizeFitter2(Owner); // arranges the bar, so that its icons are where they will stay
        foreach (var slot in (ReadOnlySpan<ResourceSlot>)[_gold, _crystal])
        {
            var icon = (RectTransform)slot.Icon;
            SelfSceneController.GetInstance().SetResourcePosition(slot.Resource.Type, icon.ToScreen(icon.Rect.Center), icon);
        }
    }
}
