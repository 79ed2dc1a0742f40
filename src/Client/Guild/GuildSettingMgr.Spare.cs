using Vantor.Sys.Guild;

namespace Vantor.UI.Guild;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class GuildSettingMgr
{
    /// <summary>Renames a rank. If the name is empty, unchanged or too long, tells the player so instead.</summary>
    /// <param name="maxLength">Maximum length, as counted by <see cref="CheckTextCount"/>.</param>
    public static void ModifyRankName(string name, string currentName, EM_GuildRankType rank, int maxLength)
    {
        const int noNameText = 676516;
        const int sameNameText = 676519;
        const int tooLongText = 80061;
        if (name == "")
        {
            Toast(noNameText);
        }
        else if (name == currentName)
        {
            Toast(sameNameText);
        }
        else if (CheckTextCount(name) > maxLength)
        {
            Toast(Text(tooLongText, $"{maxLength}"));
        }
        else
        {
            GuildSys.GetInstance().ModifyRankName(rank, name);
        }
    }
}
