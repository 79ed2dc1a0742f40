namespace Vantor.SDK;

/// <summary>Opens the sign-in for passport accounts (accounts of the publisher). A new sign-in cancels the previous one.</summary>
public sealed class VantorAccountLoginManagerHelper
{
    /// <summary>Purpose of a sign-in: to play with the account. The phone returns this number with the result.</summary>
    internal const int REQUEST_CODE_LOGIN = 16641;
    /// <summary>Purpose of a sign-in: to link the passport to the player's current account. The phone returns this number with the result.</summary>
    internal const int REQUEST_CODE_BIND = 16642;

    private const string _tag = "VantorPassportLoginManagerHelper";
    private const string _tokenKey = "VANTOR_PASSPORT_TOKEN";
    // Result codes of the phone's sign-in.
    private const int _deliveredCode = 16897;
    private const int _failedCode = 16898;
    private const int _cancelledCode = 16899;

    private TaskCompletionSource<(VantorError Error, string? Token)>? _pending;
    private int _requestCode;

    public static VantorAccountLoginManagerHelper SharedInstance => Shared.Of<VantorAccountLoginManagerHelper>();

    private static VantorConfiguration Configuration => VantorConfigurationManager.Configuration;

    /// <summary>Receives the result of the phone's sign-in. Main thread only.</summary>
    /// <param name="data">Data that the phone's sign-in returns; null if there is none.</param>
    public void OnActivityResult(int requestCode, int resultCode, IReadOnlyDictionary<string, string>? data)
    {
        UniformLogger.Info(_tag, $"requestCode:{requestCode}, resultCode:{resultCode}");
        if (requestCode is not (REQUEST_CODE_LOGIN or REQUEST_CODE_BIND))
        {
            UniformLogger.Info(_tag, "requestCode != REQUEST_CODE_LOGIN || requestCode != REQUEST_CODE_BIND");
        }
        else if (data == null)
        {
            UniformLogger.Info(_tag, "the activity has returned no data");
        }
        else if (requestCode != _requestCode)
        {
            UniformLogger.Info(_tag, "requestCode != this.requestCode");
        }
        else
        {
            UniformLogger.Info(_tag, $"listener:{_pending != null}");
            Finish(resultCode switch
            {
                _deliveredCode => (VantorError.NoneError, data.GetValueOrDefault(_tokenKey, "")),
                _failedCode => (ErrorOf(data.GetValueOrDefault("KEY_EXCEPTION_CODE", "")), null),
                _cancelledCode => (NewError(VantorAccountLoginManager.Cancelled), null),
                _ => (NewError(VantorAccountLoginManager.NoToken), null),
            });
        }
    }

    /// <summary>Opens the phone's web page for signing in or, without one, the game's own sign-in.</summary>
    /// <param name="isForAudting">Whether the player is a reviewer of an app store.</param>
    /// <param name="headerBackground">Colour of the page's header, such as 0x222222 for dark grey.</param>
    internal Task<(VantorError Error, string? Token)> EnterWeb(int requestCode, bool isForAudting, int headerBackground)
    {
        const string version = "2.5"; // a fixed value that the phone's sign-in expects
        var result = Begin(requestCode);
        if (!Configuration.Game.Phone.EnterPassport(
            "enterWeb", requestCode, (int)GetVantorAccountScenario(requestCode), Configuration.GameId, Configuration.SecretKey, isForAudting,
            version, UDIDManager.GetUDID(), UIIDFactory.GetUIID(), UserAgentGenerator.Generate(), headerBackground))
        {
            AskInGame(requestCode).Forget();
        }
        return result;
    }

    /// <summary>Opens the publisher's app for signing in. Returns an error if the phone lacks the app.</summary>
    /// <param name="isForAudting">Whether the player is a reviewer of an app store.</param>
    internal Task<(VantorError Error, string? Token)> EnterNativeApp(int requestCode, bool isForAudting)
    {
        const string noApp = "114106";
        const int version = 1; // a fixed value that the phone's sign-in expects
        var result = Begin(requestCode);
        if (!Configuration.Game.Phone.EnterPassport(
            "enterNativeApp", requestCode, (int)GetVantorAccountScenario(requestCode), Configuration.GameId, Configuration.SecretKey, isForAudting, version))
        {
            UniformLogger.Error(_tag, "没有匹配的APP，请下载安装"); // "The app is missing, and must be installed."
            Finish((NewError(noApp), null));
        }
        return result;
    }

    private static VantorAccountScenario GetVantorAccountScenario(int requestCode)
    {
        if (requestCode is not (REQUEST_CODE_LOGIN or REQUEST_CODE_BIND))
        {
            UniformLogger.Error(_tag, $"unknown requestCode:{requestCode}");
        }
        return requestCode == REQUEST_CODE_BIND ? VantorAccountScenario.Binding : VantorAccountScenario.Login;
    }

    /// <summary>Converts an error code of the phone's sign-in to one of this SDK. It isn't known what 114102, 114104 and 114105 mean.</summary>
    private static VantorError ErrorOf(string exceptionCode)
    {
        _ = int.TryParse(exceptionCode, out var number); // 0 if it isn't a number
        var code = number switch
        {
            > 900 and < 1000 => "114102",
            1001 => VantorAccountLoginManager.Cancelled,
            1002 => "114104",
            > 1002 => "114105",
            _ => VantorAccountLoginManager.NoToken,
        };
        return new(code, "", new(exceptionCode));
    }

    private static VantorError NewError(string code) => new(code, "", new(code));

    private Task<(VantorError Error, string? Token)> Begin(int requestCode)
    {
        Finish((NewError(VantorAccountLoginManager.Cancelled), null));
        (_pending, _requestCode) = (new(), requestCode);
        return _pending.Task;
    }

    private void Finish((VantorError Error, string? Token) result)
    {
        var pending = _pending;
        _pending = null;
        pending?.SetResult(result);
    }

    /// <summary>Opens the game's own sign-in, and handles its result in the same way as that of a phone.</summary>
    private async Task AskInGame(int requestCode)
    {
        var pending = _pending;
        var token = await Configuration.Game.AskForPassport();
        if (pending == _pending) // otherwise a new sign-in has cancelled this one
        {
            OnActivityResult(requestCode, token == null ? _cancelledCode : _deliveredCode, new Dictionary<string, string> { [_tokenKey] = token ?? "" });
        }
    }
}
