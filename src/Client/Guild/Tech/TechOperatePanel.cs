using Assets.Scripts.Sys.Guild;
using GuildTechMsg;
using Vantor.Sys.Guild;
using Vantor.UI.Build;

namespace Vantor.UI.Guild.Tech;

/// <summary>The details of a technology: its effects, and what it costs to use or upgrade it.</summary>
public sealed class TechOperatePanel : UIBase_Tips
{
    private const int _alreadyActiveText = 689034;

    /// <summary>The shown technology. The server calls it a slot.</summary>
    private SLOTS slotData = new();

    /// <summary>The latest request. Answers about other technologies are ignored.</summary>
    private (int Tech, OPERATOR_TYPE Type) _lastRequest;

    /// <summary>Begins when the panel switches to another technology. Until it ends, a click was meant for the previous one.</summary>
    private ClickPause _clickPause;

    /// <summary>Raised when the panel closes, because the list of technologies may have changed.</summary>
    public event Action? TechUpGradeEvent;

    /// <summary>Raised when the technology begins to help the members, just before the panel closes.</summary>
    public event Action? TechEffectEvent;

    private static GuildTechSys Techs => GuildTechSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Tech.Prefab.TechOperatePanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        Controls.OnClick("Button_Used", () => RequestOperation(OPERATOR_TYPE.OtUse, slotData.Status == SLOTS_STATUS.RtEffect, _alreadyActiveText));
        Controls.OnClick("Button_Upgrade", () => RequestOperation(OPERATOR_TYPE.OtUpgrade, Techs.IsTechOnUpGrade(), TechTexts.OneAtATimeText));
        Controls.OnClick("Button_Go", static () => GuildBuildingSys.GetInstance().RequestLockEdit(Lock: true)); // opens the guild's territory
        this.Hear<int>(SysMessageTypes.SMT_GuildTech_Operator, On_SMT_GuildTech_Operator);
        this.Hear<int>(SysMessageTypes.SMT_GuildTech_SlotsUpGrade, Show);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        TechUpGradeEvent?.Invoke();
    }

    /// <summary>Shows a technology. Can be called again to update the panel.</summary>
    public void InitPanelView(SLOTS slot)
    {
        if (slotData.Id != 0 && slotData.Id != slot.Id)
        {
            _clickPause = ClickPause.Begin();
        }
        slotData = slot;
        var level = TechTexts.LevelOf(slot.Id, slot.SkillLv)!;
        var isLocked = slot.Status == SLOTS_STATUS.RtUnlock; // the technology still has to be unlocked
        var isKnown = slot.Status != SLOTS_STATUS.RtNone; // otherwise the server has sent nothing about the technology
        var next = isLocked || !isKnown ? null : TechTexts.LevelOf(slot.Id, slot.SkillLv + 1);
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildTechIcon(slot.Id);
        Controls.Get<Label>("Text_Title").Text = TechTexts.NameOf(slot.Id);
        Controls.Get<Label>("Text_Info").Text = Text(slot.Id); // the description's text has the id of the technology
        Controls.Get<Label>("Text_CurLv").Text = (isLocked ? $"{Text(SharedTexts.Locked)}  " : "") + TechTexts.FormatLevel(slot.SkillLv);
        Controls.Get("Text_CurLv").SetActive(isKnown);
        Controls.Get("GO_NextLv").SetActive(next != null);
        Controls.Get<Label>("Text_NextLv").Text = TechTexts.FormatLevel(slot.SkillLv + 1);
        Controls.Get("GO_AttributeParent").SetActive(isKnown);
        ShowValues(level, next);

        Controls.Get("GO_Lock").SetActive(isLocked);
        Controls.Get<Label>("Text_Tip").Text = TechTexts.DescribeNeededInstitute(level.UnlockBuilding);
        // R80007 is the right to change the guild's territory, where the research institute stands.
        Controls.Get("Button_Go").SetActive(SchemeMgr.singleton.GetGuildInfoMgr().HasRight(GuildSys.GetInstance().GuildData!.GuildRank, RightType.R80007));
        Controls.Get("GO_Operate").SetActive(slot.Status is SLOTS_STATUS.RtAvailable or SLOTS_STATUS.RtEffect);
        Controls.Get("Button_Used").SetGrey(slot.Status == SLOTS_STATUS.RtEffect);
        Controls.Get("GO_Upgrade").SetActive(next != null);
        Controls.Get("Button_Upgrade").SetGrey(Techs.IsTechOnUpGrade());
        Controls.Get<Label>("Text_R5Num").ShowPrice(next?.UpCost ?? 0, GuildSys.GetInstance().GuildData?.GuildMsgData?.Money ?? 0);
        Controls.Get<Label>("Text_R7Num").ShowPrice(level.UseCost, PlayerSys.GetInstance().GetPlayerResource().GuildContribution);
        TechPanel_FuncItem.ShowUpgrade(Controls, slot);
    }

    private void ShowValues(GuildSkillLevelInfo level, GuildSkillLevelInfo? next)
    {
        var parent = Controls.Get("GO_AttributeParent").Transform;
        for (var i = 0; i < level.GuildSkillValueList.Count; i++)
        {
            var value = level.GuildSkillValueList[i];
            var row = i < parent.ChildCount ? parent.Child(i).Owner : SceneObject.Instantiate(BuildingInfoPanel_InfoText_Item.Template, parent);
            var nextValue = next?.GuildSkillValueList.ElementAtOrDefault(i)?.Value ?? value.Value; // after the last level, the value stays the same
            BuildingInfoPanel_InfoText_Item.Show(row, TechTexts.DescribeValue(value, more: nextValue - value.Value));
        }
    }

    /// <summary>Requests to use or upgrade the technology. If that isn't possible now, only tells the player why.</summary>
    /// <param name="reason">Id of the text that says why it isn't possible.</param>
    private void RequestOperation(OPERATOR_TYPE type, bool isBlocked, int reason)
    {
        if (!_clickPause.IsOver)
        {
            return;
        }
        if (isBlocked)
        {
            Toast(reason);
            return;
        }
        _lastRequest = (slotData.Id, type);
        Techs.RequestOperator(slotData.Id, type);
    }

    private void On_SMT_GuildTech_Operator(int result, int tech)
    {
        const int techHelpsMembersText = 689033;
        if (tech != _lastRequest.Tech || Techs.GetOperatorTechData(tech) is not { } slot)
        {
            return;
        }
        if (result != 0)
        {
            Toast(TechTexts.DescribeRefusal((GuildTechRetCode)result, slot, _lastRequest.Type));
        }
        else if (slot.Status == SLOTS_STATUS.RtEffect)
        {
            Toast(Text(techHelpsMembersText, TechTexts.NameOf(tech)));
            TechEffectEvent?.Invoke();
            Close();
        }
        InitPanelView(slot); // even if the panel is closing, as it stays visible during the animation
    }

    /// <summary>Shows the technology that has just changed.</summary>
    private void Show(int tech)
    {
        if (Techs.GetOperatorTechData(tech) is { } slot && TechTexts.LevelOf(slot.Id, slot.SkillLv) != null)
        {
            InitPanelView(slot);
        }
    }
}
