namespace Vantor.UI.Role;

/// <content>The part that shows what a change of the handbook has brought, one tip after the other.</content>
public sealed partial class HeroMapPanel
{
    /// <summary>The player's power before the last upgrade of a page.</summary>
    private ulong _LastPower;

    /// <summary>Whether a page has been upgraded, so that the gain in power is shown when the new power arrives.</summary>
    private bool ShowPowerUp;

    /// <summary>Whether the tip about a new level of the handbook follows after the tip about a new hero.</summary>
    private bool _ShowUpgradeTip;

    private static ulong Power => PlayerSys.GetInstance().GetPlayerData().PowerData?.Power ?? 0;

    private void RegisterGains()
    {
        _LastPower = Power;
        this.Hear<int>(SysMessageTypes.SMT_HeroMap_Activate, OnActivated);
        this.HearResult(SysMessageTypes.SMT_HeroMap_Upgrade, OnUpgraded);
        this.HearResult(SysMessageTypes.SMT_HeroMap_Refresh, hasRisen => OnBookChanged(hasRisen == 1));
        this.HearResult(SysMessageTypes.SMT_HeroMap_ALL_Upgrade, result => OnBookChanged(result == 0));
        this.Hear(SysMessageTypes.SMT_PlayerPowerUpdate, OnPowerChanged);
        this.Hear(SysMessageTypes.SMT_Hero_UpgradeStar, Refresh);
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, Refresh);
    }

    private void OnActivated(int result, int hero)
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

    private void OnUpgraded(int result)
    {
        if (result != 0)
        {
            HeroRefusals.Show(result, "handbook");
        }
        ShowPowerUp |= result == 0;
        Refresh();
    }

    /// <summary>Updates the handbook. Shows the tip about a new level, but only after the tip about a new hero has been closed.</summary>
    /// <param name="hasRisen">Whether the handbook has reached a new level.</param>
    private void OnBookChanged(bool hasRisen)
    {
        ShowBook();
        if (!hasRisen)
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
