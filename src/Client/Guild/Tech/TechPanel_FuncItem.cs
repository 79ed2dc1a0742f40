using GuildTechMsg;

namespace Vantor.UI.Guild.Tech;

/// <summary>A technology in the list. The server calls it a slot.</summary>
public sealed class TechPanel_FuncItem : SkinPart
{
    private SLOTS _slot = new();

    /// <summary>Raised when the player clicks the technology.</summary>
    public event Action<SLOTS>? FuncItemClickEvent;

    public void InitFuncItem(SLOTS slot)
    {
        _slot = slot;
        var isLocked = slot.Status == SLOTS_STATUS.RtUnlock; // the technology still has to be unlocked
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildTechIcon(slot.Id);
        Controls.Get<Label>("Text_Name").Text = TechTexts.NameOf(slot.Id);
        Controls.Get<Label>("Text_Type").Text = Text(slot.Id); // the technology's id is also the number of the description
        Controls.Get<Label>("Text_Lv").Text = TechTexts.FormatLevel(slot.SkillLv) + (isLocked ? $"\n{TechTexts.DescribeLock(slot)}" : "");
        Controls.Get("GO_Lock").SetActive(isLocked);
        Controls.Get("GO_UnLock").SetActive(slot.Status is SLOTS_STATUS.RtAvailable or SLOTS_STATUS.RtUpgrade); // the row with GO_Ready and the upgrade's bar
        Controls.Get("GO_Ready").SetActive(slot.Status == SLOTS_STATUS.RtAvailable); // the guild could use the technology, but doesn't
        Controls.Get("GO_Effect").SetActive(slot.Status == SLOTS_STATUS.RtEffect); // the technology is in use, and helps all members
        ShowUpgrade(Controls, slot);
    }

    /// <summary>Shows the bar of a running upgrade, or hides it.</summary>
    internal static void ShowUpgrade(ControlIndex controls, SLOTS slot)
    {
        var isRunning = slot.Status == SLOTS_STATUS.RtUpgrade;
        controls.Get("GO_Upgrading").SetActive(isRunning);
        if (isRunning)
        {
            controls.Get<UpgradeProcess>("GO_Upgrading").Show(TechTexts.LevelOf(slot.Id, slot.SkillLv + 1)?.UpTime ?? 0, (int)SysMgr.GetInstance().SecondsUntil(slot.ExpireAt));
        }
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => FuncItemClickEvent?.Invoke(_slot));
}
