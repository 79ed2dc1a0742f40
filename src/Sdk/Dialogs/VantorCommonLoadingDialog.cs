namespace Vantor.SDK;

/// <summary>Shows that the SDK is busy, until all of its operations have ended.</summary>
internal sealed class VantorCommonLoadingDialog
{
    private int _operationCount;

    private static VantorCommonLoadingDialog Instance => Shared.Of<VantorCommonLoadingDialog>();

    private static VantorConfigurationProvider Game => VantorConfigurationManager.Configuration.Game;

    /// <summary>Shows that the SDK is busy during an operation, so that the player can't start it twice.</summary>
    public static async Task<T> While<T>(Task<T> work)
    {
        ShowDialog();
        try
        {
            return await work;
        }
        finally
        {
            HideDialog();
        }
    }

    /// <summary>Begins an operation. Each call must be followed by a call of <see cref="HideDialog"/>.</summary>
    public static void ShowDialog()
    {
        if (Instance._operationCount++ == 0)
        {
            Game.ShowBusy(true);
        }
    }

    /// <summary>Ends an operation that <see cref="ShowDialog"/> has begun.</summary>
    public static void HideDialog()
    {
        if (Instance._operationCount > 0 && --Instance._operationCount == 0)
        {
            Game.ShowBusy(false);
        }
    }
}
