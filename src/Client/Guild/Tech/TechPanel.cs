using Assets.Scripts.Sys.Guild;
using GuildTechMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild.Tech;

/// <summary>The guild's technologies. A click on one unlocks it or opens its details.</summary>
public sealed class TechPanel : UIBase_Input
{
    /// <summary>The items of the technologies, in display order.</summary>
    private readonly List<TechPanel_FuncItem> techFuncItemList = [];

    /// <summary>Ids of the technologies whose unlocking has been requested.</summary>
    private readonly HashSet<int> _unlocking = [];

    private static GuildTechSys Techs => GuildTechSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Tech.Prefab.TechPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        this.HearResult(SysMessageTypes.SMT_GuildTech_Load, On_SMT_GuildTech_Load);
        this.Hear<int>(SysMessageTypes.SMT_GuildTech_Operator, On_SMT_GuildTech_Operator);
        this.Hear(SysMessageTypes.SMT_GuildTech_SlotsUpGrade, Show);
        this.Hear(SysMessageTypes.SMT_GuildBuilding_Get, Show);
    }

    /// <summary>Loads the technologies. Call this once the panel is open.</summary>
    public void RequestGuildTechData()
    {
        GuildBuildingSys.GetInstance().ReloadBuildings(); // the level of the research institute decides what can be unlocked
        Techs.RequestTech();
    }

    private void On_SMT_GuildTech_Load(int result)
    {
        if (result != 0)
        {
            Toast(TechTexts.DescribeRefusal((GuildTechRetCode)result, new SLOTS(), OPERATOR_TYPE.OtNone));
            return;
        }
        Show();
    }

    private void Show()
    {
        var shown = 0;
        foreach (var slot in (Techs.GetGuildTechData()?.SlotsMap.Values ?? []).Where(static slot => TechTexts.LevelOf(slot.Id, slot.SkillLv) != null).OrderBy(static slot => slot.Id))
        {
            if (shown == techFuncItemList.Count)
            {
                techFuncItemList.Add(CreateItem());
            }
            techFuncItemList[shown].InitFuncItem(slot);
            shown++;
        }
    }

    private TechPanel_FuncItem CreateItem()
    {
        var skin = ABResourcesFolder.GetInstance().UI.Guild.Tech.Prefab.TechPanel_FuncItem_prefab;
        var item = ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_FuncParent").Transform)!.AddComponent<TechPanel_FuncItem>();
        item.Owner.Name = $"Item{techFuncItemList.Count}";
        item.FuncItemClickEvent += OnFuncItemClick;
        return item;
    }

    private void OnFuncItemClick(SLOTS slot)
    {
        if (slot.Status == SLOTS_STATUS.RtUnlock) // the technology still has to be unlocked
        {
            _unlocking.Add(slot.Id);
            Techs.RequestOperator(slot.Id, OPERATOR_TYPE.OtUnlock);
            return;
        }
        var details = UIMgr.instance.OpenPanel<TechOperatePanel>();
        details.InitPanelView(slot);
        details.TechUpGradeEvent += () =>
        {
            if (this != null)
            {
                Show();
            }
        };
    }

    private void On_SMT_GuildTech_Operator(int result, int tech)
    {
        const int techIsUnlockedText = 689032;
        Show();
        if (!_unlocking.Remove(tech) || Techs.GetOperatorTechData(tech) is not { } slot)
        {
            return;
        }
        if (result == 0)
        {
            Toast(Text(techIsUnlockedText, TechTexts.NameOf(tech)));
            return;
        }
        Toast(TechTexts.DescribeRefusal((GuildTechRetCode)result, slot, OPERATOR_TYPE.OtUnlock));
        UIMgr.instance.OpenPanel<TechOperatePanel>().InitPanelView(slot); // says which level of the research institute the technology needs
    }
}
