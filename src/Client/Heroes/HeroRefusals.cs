namespace Vantor.UI.Role;

/// <summary>Tells the player why the server has refused an action with a hero.</summary>
internal static class HeroRefusals
{
    /// <param name="subject">What the request was about, for the log.</param>
    public static void Show(int code, string subject)
    {
        var text = (HeroRetCode)code switch
        {
            HeroRetCode.Msg_Error_Hero_Gem_Not_Enough => SharedTexts.NeedsGems,
            (>= HeroRetCode.Msg_Error_Hero_Exp_Not_Enough and <= HeroRetCode.Msg_Error_Hero_Item_Not_Enough)
                or HeroRetCode.Msg_Error_Hero_Cost_Not_Enough or HeroRetCode.Msg_Error_Hero_Res_Not_Enough => SharedTexts.NeedsMaterials,
            HeroRetCode.Msg_Error_Hero_Star_Limit => SharedTexts.NeedsStars,
            _ => SharedTexts.HasChanged,
        };
        MessagePanelMgr.GetInstance().ShowRefusal(code, $"The server refused a request ({subject}): {(HeroRetCode)code}", text);
    }
}
