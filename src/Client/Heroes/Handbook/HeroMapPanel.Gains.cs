namespace Vantor.UI.Role;

/// <content>
/// The part that shows what a change of the handbook has brought. A hero's page in the handbook strengthens the hero, and the handbook's own level
/// strengthens all heroes.
/// </content>
public sealed partial class HeroMapPanel
{
    /// <summary>The player's power when the panel was opened or the last gain was shown.</summary>
    private ulong _LastPower;

    /// <summary>Whether a page has been upgraded, so that the gain in power is shown when the new power arrives.</summary>
    private bool ShowPowerUp;

    /// <summary>Whether the tip about a new level of the handbook follows after the tip about a new page.</summary>
    private bool _ShowUpgradeTip;

    private static ulong Power => PlayerSys.GetInstance().GetPlayerData().PowerData?.Power ?? 0;

    private void HearBookChanges()
    {
        _LastPower = Power;
        this.Hear<int>(SysMessageTypes.SMT_HeroMap_Activate, OnPageAdded);
        this.HearResult(SysMessageTypes.SMT_HeroMap_Upgrade, OnPageUpgraded);
        this.HearResult(SysMessageTypes.SMT_HeroMap_Refresh, change => OnBookChanged(hasNewLevel: change == 1));
        this.HearResult(SysMessageTypes.SMT_HeroMap_ALL_Upgrade, result => OnBookChanged(hasNewLevel: result == 0)); // 0 for success
        this.Hear(SysMessageTypes.SMT_PlayerPowerUpdate, OnPowerChanged);
        this.Hear(SysMessageTypes.SMT_Hero_UpgradeStar, Refresh);
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, Refresh);
    }

    private void OnPageAdded(int result, int hero)
    {
        if (result != 0)
        {
            if ((HeroRetCode)result != HeroRetCode.Msg_Error_Hero_Already_Active) // a double click needs no message
            {
                HeroRefusals.Show(result, "handbook");
            }
            return;
        }
        var tip = UIMgr.instance.OpenPanel<ActivateTip>();
        tip.Show(hero);
        tip.Closed += () =>
        {
            if (SkinObject == null)
            {
                return;
            }
            Refresh();
            if (_ShowUpgradeTip)
            {
                _ShowUpgradeTip = false;
                UIMgr.instance.OpenPanel<HeroMapUpgradeTip>();
            }
        };
    }

    private void OnPageUpgraded(int result)
    {
        if (result != 0)
        {
            HeroRefusals.Show(result, "handbook");
        }
        ShowPowerUp |= result == 0;
        Refresh();
    }

    /// <summary>Updates the handbook. Shows the tip about a new level, but only after the tip about a new page has been closed.</summary>
    private void OnBookChanged(bool hasNewLevel)
    {
        ShowLevelAndPortraits();
        if (!hasNewLevel)
        {
            return;
        }
        if (UIMgr.instance.PanelOpened<ActivateTip>())
        {
            _ShowUpgradeTip = true;
            return;
        }
        UIMgr.instance.OpenPanel<HeroMapUpgradeTip>();
    }

    private void OnPowerChanged()
    {
        if (!ShowPowerUp)
        {
            return;
        }
        var gain = (long)Power - (long)_LastPower;
        ShowPowerUp = false;
        _LastPower = Power;
        if (gain > 0)
        {
            UIMgr.instance.OpenPanel<PowerUpTip>().Show((int)gain);
        }
    }
}
