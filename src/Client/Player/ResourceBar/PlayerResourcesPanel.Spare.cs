using Vantor.Sys.Guild;

namespace Vantor.UI.Main;

/// <content>
/// Methods that show or hide single balances. Ready for use, called by nothing yet: <see cref="Show"/> does all of this in one call.
/// </content>
public sealed partial class PlayerResourcesPanel
{
    // What the screen has chosen with SetGlodVisible, SetExpVisible and SetCrystalVisible.

    /// <summary>Whether to show gold. Experience or an item can still take its place.</summary>
    private bool GlodVisible = true;

    /// <summary>Whether to show the heroes' experience, in place of gold.</summary>
    private bool ExpVisible;

    /// <summary>Whether to show crystals; null before the first call of <see cref="SetCrystalVisible"/>. After this call, items no longer replace the crystals.</summary>
    private bool? CrystalVisible;

    /// <summary>Updates the amounts in all slots.</summary>
    public void ShowPlayerResources(bool animate) => ShowAmounts(animate);

    /// <summary>Shows one or two other resources in place of crystal.</summary>
    public void ShowCustomResource(ResourceType type2, ResourceType type3, bool animate)
    {
        ShowIn(_others[0], new(type2), animate);
        if (type3 != ResourceType.RT_None)
        {
            ShowIn(_others[1], new(type3), animate);
        }
        _crystal.IsShown = false;
    }

    /// <summary>Updates the first of the two slots for other resources. <see cref="UpdateRes3"/> updates the second one.</summary>
    public void UpdateRes2(bool animate) => _others[0].ShowAmount(animate);

    /// <summary>Updates the second of the two slots for other resources.</summary>
    public void UpdateRes3(bool animate) => _others[1].ShowAmount(animate);

    // The next five methods only show or hide slots. Call ShowCustomResource first, to fill the slots.

    public void ShowFriendPoint() => Arrange(shown: [_others[0]], hidden: [.. _items, _gem, _gold, _crystal]);

    public void ShowGuildShopRes() => Arrange(shown: [_gem, _others[0]], hidden: [_gold, _crystal]);

    public void HideGuildShopRes() => Arrange(shown: [_gold, _gem, _crystal], hidden: [_others[0]]);

    public void ShowArenaRes() => Arrange(shown: [_others[0]], hidden: [.. _items, _gold, _crystal]);

    public void ShowPlayerResourcesIcon(bool show)
    {
        _gold.IsShown = show;
        _crystal.IsShown = show;
        _others[0].IsShown = !show;
    }

    /// <summary>Shows only the player's guild merit and the guild's funds. Does nothing for players without a guild.</summary>
    public void ShowGuildCapital()
    {
        if (GuildSys.GetInstance().hasGuild)
        {
            Show(Balance.GuildContribution, Balance.GuildMoney);
        }
    }

    public void SetGemVisible(bool v) => _gem.IsShown = v;

    /// <summary>Shows or hides gold.</summary>
    public void SetGlodVisible(bool v) => _gold.IsShown = GlodVisible = v;

    public void SetCrystalVisible(bool v)
    {
        CrystalVisible = v;
        _crystal.IsShown = v;
    }

    /// <summary>Shows experience in place of gold, or hides it again.</summary>
    public void SetExpVisible(bool v)
    {
        _exp.IsShown = ExpVisible = v;
        _gold.IsShown = !v && GlodVisible;
    }

    /// <summary>Shows how many of certain items the player has. The first item takes the place of crystals, the second that of gold and experience.</summary>
    /// <param name="ItemId1">Id of the first item; 0 for none.</param>
    /// <param name="ItemId2">Id of the second item; 0 for none.</param>
    public void ShowItemResources(int ItemId1, int ItemId2, bool animate)
    {
        if (CrystalVisible == null)
        {
            _crystal.IsShown = ItemId1 == 0;
        }
        ShowIn(_items[0], Balance.Item(ItemId1), animate);
        SetExpVisible(ExpVisible); // shows gold or experience again, which an earlier item may have replaced
        if (ItemId2 != 0)
        {
            Arrange(shown: [], hidden: [_exp, _gold]);
        }
        ShowIn(_items[1], Balance.Item(ItemId2), animate);
    }

    /// <summary>Shows the number of a building's cards or a hero's fragments in place of crystals.</summary>
    /// <param name="ItemId3">Id of these cards or fragments; 0 for none.</param>
    public void ShowItem3Resource(int ItemId3, bool animate)
    {
        if (ItemId3 != 0 && CrystalVisible == null)
        {
            _crystal.IsShown = false;
        }
        ShowIn(_cards, Balance.Cards(ItemId3), animate);
    }

    private static void ShowIn(ResourceSlot slot, Balance balance, bool animate)
    {
        slot.IsShown = balance != default;
        if (slot.IsShown)
        {
            slot.SetResource(balance);
            slot.ShowAmount(animate);
        }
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
}
