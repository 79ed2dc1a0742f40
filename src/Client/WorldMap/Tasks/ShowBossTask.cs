using Vantor.UI.Guild.Quest;

namespace Vantor.Game.WorldMap;

/// <summary>After his fight with the guild's boss the player sees what it has brought, and can fight again.</summary>
public sealed class ShowBossTask : IDelayTask
{
    public void Execute() => UIMgr.instance.OpenPanel<GuildQuestPanel>().LoadGuildBossData();
}
