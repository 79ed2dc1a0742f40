namespace Vantor.SDK;

/// <summary>A row for one login type: shows its binding, or a button to bind it to the account.</summary>
public sealed class BindItemBehaviour : VantorScreen
{
    private const string _prefix = "AccountManager.Bind.Item.";

    public void Render(VantorLoginType type, VantorUserProfile profile, Action bind)
    {
        var isBound = AccountHelper.IsBind(profile, type);
        UniformLogger.Info(nameof(BindItemBehaviour), $"Render {type}");
        UniformLogger.Info(nameof(BindItemBehaviour), $"isBind {isBound}");
        var canBind = !isBound && type != VantorLoginType.Guest;
        Write(_prefix + "AccountType", AccountHelper.LoginTypeName(Texts, type));
        Write(_prefix + "BindView", DescribeBinding(type, isBound, profile));
        Write(_prefix + "BindAction", Texts.GetString("Account_Bind"));
        Show(_prefix + "BindView", !canBind);
        Show(_prefix + "BindAction", canBind);
        OnClick(_prefix + "BindAction", bind);
    }

    private static string DescribeBinding(VantorLoginType type, bool isBound, VantorUserProfile profile)
    {
        if (type != VantorLoginType.Guest)
        {
            return AccountHelper.BindNickName(Texts, profile, type);
        }
        if (!isBound)
        {
            return Texts.GetString("Account_Bind_None");
        }
        return Texts.GetString(AccountHelper.isGuestBindCurrentDevice(profile) ? "Account_Has_Bind_Current_Device" : "Account_Has_Bind_Other_Device");
    }
}
