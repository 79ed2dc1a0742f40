using GuildMsg;

namespace Vantor.UI.Guild;

/// <summary>A tab of the guild's screen, which is told of every change.</summary>
public abstract class GuildView : SkinPart
{
    public abstract void Show(GUILD_INFO guild, int selfRank);
}
