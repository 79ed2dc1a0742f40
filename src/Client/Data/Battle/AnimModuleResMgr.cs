using Vantor.Game.GameResources.Data;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the animations of entities.</summary>
public sealed class AnimModuleResMgr
{
    /// <summary>The animations of all entities. Empty until the game has loaded them.</summary>
    public AnimationModuleRes aAnimModuleList = new();

    public AnimModule? GetAnimModuleInfo(string Id) => aAnimModuleList.unitInfos.GetValueOrDefault(Id);

    /// <summary>Returns the animations of an entity, or null.</summary>
    /// <param name="tblId">Table id of the entity, as text. "Setting" has the settings for all battles instead.</param>
    /// <param name="sort">Number of the entity's look; 0 for the usual one.</param>
    public AnimConfig? GetAnimConfigInfo(string tblId, int sort) => GetAnimModuleInfo(tblId)?.AnimConfigs.GetValueOrDefault(sort);
}
