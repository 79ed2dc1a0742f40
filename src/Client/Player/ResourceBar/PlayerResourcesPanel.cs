using Vantor.Sys.Building;
using Vantor.Sys.Guild;

namespace Vantor.UI.Main;

/// <summary>
/// The bar with the player's resources at the top of a screen. It updates itself. Add it to the <c>ResourceBar</c> of the skin, then
/// choose what else the screen needs: other resources, or the number of certain items.
/// </summary>
public sealed partial class PlayerResourcesPanel : Component
{
    private ControlIndex? _controls;
    private ResourceSlot _gem = null!;
    private ResourceSlot _gold = null!;
    private ResourceSlot _crystal = null!;
    private ResourceSlot _exp = null!;

    /// <summary>Slot for another resource that a screen shows in place of crystals. <see cref="_res3"/> is for a second one.</summary>
    private ResourceSlot _res2 = null!;
    private ResourceSlot _res3 = null!;
    private ResourcesProccess _goldStores = null!;
    private ResourcesProccess _crystalStores = null!;

    private ResourceType _Resource2Type;
    private ResourceType _Resource3Type;

    /// <summary>Whether gold is shown while experience isn't.</summary>
    private bool GlodVisible = true;

    /// <summary>Whether the heroes' experience is shown.</summary>
    private bool ExpVisible;

    /// <summary>Whether crystals are shown; null if the screen hasn't set it. Items can then take the place of crystals.</summary>
    private bool? CrystalVisible;

    public void ShowPlayerResources(bool animate)
    {
        var balances = PlayerSys.GetInstance().GetPlayerResource();
        _gem.Count.SetValue(balances.Gemstone, animate);
        _gold.Count.SetValue(balances.Gold, animate);
        _crystal.Count.SetValue(balances.Crystal, animate);
        _exp.Count.SetValue(balances.Exp, animate);
        _goldStores.SetValue(ResourceBuildingSys.GetInstance().GetResourcePre(ResourceType.RT_Gold), animate);
        _crystalStores.SetValue(ResourceBuildingSys.GetInstance().GetResourcePre(ResourceType.RT_Crystal), animate);
        UpdateRes2(false);
        UpdateRes3(false);
    }

    /// <summary>Shows one or two other resources in place of crystal.</summary>
    public void ShowCustomResource(ResourceType type2, ResourceType type3, bool animate)
    {
        _Resource2Type = type2;
        _res2.Show(type2);
        UpdateRes2(animate);
        if (type3 != ResourceType.RT_None)
        {
            _Resource3Type = type3;
            _res3.Show(type3);
            UpdateRes3(animate);
        }
        _crystal.IsShown = false;
    }

    public void UpdateRes2(bool animate)
    {
        if (_res2.IsShown)
        {
            _res2.Count.SetValue(PlayerSys.GetInstance().GetPlayerResource()[_Resource2Type], animate);
        }
    }

    public void UpdateRes3(bool animate)
    {
        if (!_res3.IsShown)
        {
            return;
        }
        if (_Resource3Type != ResourceType.RT_GuildMoney)
        {
            _res3.Count.SetValue(PlayerSys.GetInstance().GetPlayerResource()[_Resource3Type], animate);
        }
        else if (GuildSys.GetInstance().GuildData?.GuildMsgData is { } guild)
        {
            _res3.Count.SetValue((uint)guild.Money, animate);
        }
    }

    public void ShowFriendPoint() => Arrange(shown: [_res2], hidden: [_items[0], _items[1], _gem, _gold, _crystal]);

    public void ShowGuildShopRes() => Arrange(shown: [_gem, _res2], hidden: [_gold, _crystal]);

    public void HideGuildShopRes() => Arrange(shown: [_gold, _gem, _crystal], hidden: [_res2]);

    /// <summary>Shows only the player's guild contribution and the guild's funds. Does nothing for players without a guild.</summary>
    public void ShowGuildCapital()
    {
        if (GuildSys.GetInstance().hasGuild)
        {
            FindControls();
            Arrange(shown: [], hidden: [_gem, _gold, _crystal]);
            ShowCustomResource(ResourceType.RT_GuildContribution, ResourceType.RT_GuildMoney, false);
        }
    }

    public void SetGemVisible(bool v) => _gem.IsShown = v;

    public void SetGlodVisible(bool v) => _gold.IsShown = GlodVisible = v;

    public void SetCrystalVisible(bool v)
    {
        CrystalVisible = v;
        _crystal.IsShown = v;
    }

    /// <summary>Shows experience in place of gold.</summary>
    public void SetExpVisible(bool v)
    {
        _exp.IsShown = ExpVisible = v;
        _gold.IsShown = !v && GlodVisible;
    }

    /// <summary>Shows a plus on the gems if gems can be bought.</summary>
    public void CheckShowImage_Gem() => _gem.Icon.Owner.SetActive(PlayerSys.GetInstance().CheckFunctionOpened(Feature.GemPacks));

    /// <summary>Returns the position of a resource's icon, to which rewards fly, relative to the lower left corner of the interface.</summary>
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
        CoverOtherBars();
        this.Hear(SysMessageTypes.SMT_ShowPlayerResource, On_SMT_ShowPlayerResource);
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, On_SMT_Item_RefreshItemList);
    }

    protected override void Started()
    {
        ShowPlayerResources(false);
        SetCollectTarget();
    }

    protected override void Destroyed()
    {
        _bars.Remove(this);
        ShowTopBar();
    }

    private static void Arrange(ReadOnlySpan<ResourceSlot> shown, ReadOnlySpan<ResourceSlot> hidden)
    {
        foreach (var slot in shown)
        {
            slot.IsShown = true;
        }
        foreach (var slot in hidden)
        {
            slot.IsShown = false;
        }
    }

    /// <summary>Finds the controls, once. A hidden bar may need them before it is created, because it can already be told what to show.</summary>
    private void FindControls()
    {
        if (_controls != null)
        {
            return;
        }
        _controls = Owner.Controls();
        _gold = Slot("Btn_Glod", "Image_Gold", "Text_Gold", OnBtn_GlodClick);
        _crystal = Slot("Btn_Crystal", "Image_Crystal", "Text_Crystal", OnBtn_CrystalClick);
        _gem = Slot("Btn_Gem", "Image_Gem", "Text_Gem", OnBtn_GemClick);
        _exp = Slot("Btn_Exp", "Image_Exp", "Text_Exp", OnBtn_ExpClick);
        _res2 = Slot("Btn_Res2", "Image_Res2", "Text_Res2", OnBtn_Res2Click);
        _res3 = Slot("Btn_Res3", "Image_Res3", "Text_Res3", OnBtn_Res3Click);
        _goldStores = _controls.Get("Image_GoldProgress").GetOrAddComponent<ResourcesProccess>();
        _crystalStores = _controls.Get("Image_CrystalProgress").GetOrAddComponent<ResourcesProccess>();
        FindItems();
        SetExpVisible(false);
        CheckShowImage_Gem();
    }

    private ResourceSlot Slot(string button, string icon, string count, Action click)
    {
        _controls!.OnClick(button, click);
        return new(_controls.Get(button), _controls.Get(icon).Transform, _controls.Get(count));
    }

    /// <summary>Makes resources that are collected on the island fly to this bar. Does nothing unless it belongs to the main screen.</summary>
    private void SetCollectTarget()
    {
        if (!Transform.IsChildOf(UIMgr.instance.GetLayer(UILayer.Main)))
        {
            return;
        }
        UITools.GetInstance().RefreshContentSizeFitter2(Owner);
        foreach (var (type, slot) in (ReadOnlySpan<(ResourceType, ResourceSlot)>)[(ResourceType.RT_Gold, _gold), (ResourceType.RT_Crystal, _crystal)])
        {
            SelfSceneController.GetInstance().SetResourcePosition(type, ((RectTransform)slot.Icon).ToScreen(((RectTransform)slot.Icon).Rect.Center), slot.Icon);
        }
    }

    private void On_SMT_ShowPlayerResource() => ShowPlayerResources(true);
}
