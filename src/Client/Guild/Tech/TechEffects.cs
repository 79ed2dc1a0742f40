using GuildTechMsg;
using Vantor.Sys.Guild;
using Vantor.UI.Guild.Tech;

namespace Vantor.UI.Main;

/// <summary>Icons and a list of the guild's technologies that currently help its members.</summary>
public sealed class TechEffects : MainCorner
{
    private readonly List<SceneObject> _effectIcons = [];
    private readonly List<SceneObject> _effectItems = [];

    protected override void Created() => this.Hear(SysMessageTypes.SMT_GuildTech_Notice, ShowTechEffectIcon);

    /// <summary>Updates the icons whenever the main screen appears, because the player may have changed guilds.</summary>
    protected override void Activated() => ShowTechEffectIcon();

    private void ShowTechEffectIcon()
    {
        var guildId = GuildSys.GetInstance().GuildData?.GuildId ?? 0;
        var notice = GuildTechSys.GetInstance().GetSkillEffectData();
        SKILL_EFFECT[] effects = notice?.GuildId == guildId ? [.. notice.Effect.Where(static effect => TechEffectIcon.SecondsLeft(effect) > 0)] : [];
        HideEffectTip();
        Clear(_effectIcons);
        foreach (var effect in effects)
        {
            var icon = CreateCell<TechEffectIcon>(ABResourcesFolder.GetInstance().UI.Guild.TechBuffer.TechEffectIcon_prefab, "TechIconParent", _effectIcons);
            icon.InitTechIcon(effect);
            icon.EffectIconEnterEvent += () => CreateEffectTip(effects);
            icon.EffectIconExitEvent += HideEffectTip;
            icon.EffectFinishEvent += _ => ShowTechEffectIcon();
        }
    }

    private void CreateEffectTip(SKILL_EFFECT[] effects)
    {
        Controls.Get("GO_EffectItemTip").SetActive(true);
        foreach (var effect in effects)
        {
            CreateCell<TechEffectItem>(ABResourcesFolder.GetInstance().UI.Guild.Tech.Prefab.TechEffectItem_prefab, "EffectItemParent", _effectItems).InitItem(effect);
        }
    }

    private void HideEffectTip()
    {
        Controls.Get("GO_EffectItemTip").SetActive(false);
        Clear(_effectItems);
    }

    private T CreateCell<T>(AssetInfo skin, string parent, List<SceneObject> cells) where T : Component, new()
    {
        var cell = ResourcesManager.Instance.Instantiate(skin, Controls.Get(parent).Transform)!;
        cells.Add(cell);
        return cell.AddComponent<T>();
    }

    private static void Clear(List<SceneObject> cells)
    {
        cells.ForEach(EngineObject.Destroy);
        cells.Clear();
    }
}
