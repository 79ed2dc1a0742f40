namespace Vantor.SDK;

/// <summary>A row for one login type: shows the linked login, or a button to link one to the account.</summary>
public sealed class BindItemBehaviour : VantorScreen
{
    private const string _prefix = "AccountManager.Bind.Item.";

    /// <param name="bind">Called when the player wants to link this login type to the account.</param>
    public void Render(VantorLoginType type, VantorUserProfile profile, Action bind)
    {
        var isLinked = AccountHelper.IsBind(profile, type);
        UniformLogger.Info(nameof(BindItemBehaviour), $"Render {type}");
        UniformLogger.Info(nameof(BindItemBehaviour), $"isBind {isLinked}");
        var canLink = !isLinked && type != VantorLoginType.Guest;
        Write(_prefix + "AccountType", AccountHelper.LoginTypeName(Texts, type));
        Write(_prefix + "BindView", DescribeLogin(type, isLinked, profile));
        Write(_prefix + "BindAction", Texts.GetString("Account_Bind"));
        Show(_prefix + "BindView", !canLink);
        Show(_prefix + "BindAction", canLink);
        OnClick(_prefix + "BindAction", bind);
    }

    private static string DescribeLogin(VantorLoginType type, bool isLinked, VantorUserProfile profile)
    {
        if (type != VantorLoginType.Guest)
        {
            return AccountHelper.BindNickName(Texts, profile, type);
        }
        if (!isLinked)
        {
            return Texts.GetString("Account_Bind_None");
        }
        return Texts.GetString(AccountHelper.isGuestBindCurrentDevice(profile) ? "Account_Has_Bind_Current_Device" : "Account_Has_Bind_Other_Device");
    }
}
