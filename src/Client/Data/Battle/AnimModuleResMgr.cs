using Vantor.Game.GameResources.Data;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the animations of entities, and of the effects of skills and buffs.</summary>
public sealed class AnimModuleResMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public AnimationModuleRes aAnimModuleList = new();

    /// <summary>Sets the table, and keys its effects by their names. In the file, they can have other keys.</summary>
    public void SetAnimModuleList(AnimationModuleRes table)
    {
        foreach (var config in table.unitInfos.Values.SelectMany(static unit => unit.AnimConfigs.Values))
        {
            EffectConfig[] effects = [.. config.effectConfigs.Values];
            config.effectConfigs.Clear();
            foreach (var effect in effects)
            {
                config.effectConfigs[effect.Name] = effect;
            }
        }
        aAnimModuleList = table;
    }

    public AnimModule? GetAnimModuleInfo(string Id) => aAnimModuleList.unitInfos.GetValueOrDefault(Id);

    /// <summary>Returns the animations and effects of an entity, or the effects of a buff; null if there are none.</summary>
    /// <param name="tblId">Table id of the entity or buff, as text. "Setting" has the settings for all battles instead.</param>
    /// <param name="sort">Number of the entity's look; 0 for the usual one.</param>
    public AnimConfig? GetAnimConfigInfo(string tblId, int sort) => GetAnimModuleInfo(tblId)?.AnimConfigs.GetValueOrDefault(sort);
}
