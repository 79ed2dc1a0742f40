using Google.Protobuf.Collections;
using GuildTechMsg;
using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.Sys.Guild;
using Vantor.Sys.SysMessage;
using Vantor.UI.Guild.Tech;

namespace Vantor.UI.Main;

/// <summary>What the guild's technologies bring just now: icons, and a list that opens while a finger rests on one of them.</summary>
public sealed partial class MainUI
{
    /// <summary>The icons and the lines of the list.</summary>
    private readonly List<SceneObject> _effects = [];

    private void RegisterSysMsg_GuildTech() => Hear(SysMessageTypes.SMT_GuildTech_Notice, ShowTechEffectIcon);

    /// <summary>Also whenever the main screen appears again, since the player may come from another guild.</summary>
    private void ShowTechEffectIcon()
    {
        var own = GuildSys.GetInstance().GuildData?.GuildId ?? 0;
        InitEffectIcon(GuildTechSys.GetInstance().GetSkillEffectData() is { } notice && notice.GuildId == own ? notice.Effect : []);
    }

    private void InitEffectIcon(RepeatedField<SKILL_EFFECT> effects)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Guild;
        var GO_TechIconParent = Controls.Get("TechIconParent").Transform;
        var GO_EffectItemParent = Controls.Get("EffectItemParent").Transform;
        var GO_EffectItemTip = GO_EffectItemParent.Parent!.Owner;
        _effects.ForEach(EngineObject.Destroy);
        _effects.Clear();
        GO_EffectItemTip.SetActive(false);
        foreach (var effect in effects.Where(static effect => TechEffectIcon.SecondsLeft(effect) > 0))
        {
            var icon = ResourcesManager.Instance.Instantiate(skins.TechBuffer.TechEffectIcon_prefab, GO_TechIconParent, false)!.AddComponent<TechEffectIcon>();
            icon.InitTechIcon(effect);
            icon.EffectFinishEvent += ShowTechEffectIcon;
            icon.EffectIconEnterEvent += () => GO_EffectItemTip.SetActive(true);
            icon.EffectIconExitEvent += () => GO_EffectItemTip.SetActive(false);
            var item = ResourcesManager.Instance.Instantiate(skins.Tech.Prefab.TechEffectItem_prefab, GO_EffectItemParent, false)!.AddComponent<TechEffectItem>();
            item.InitItem(effect);
            _effects.AddRange([icon.Owner, item.Owner]);
        }
    }
}
