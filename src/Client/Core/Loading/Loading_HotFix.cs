using System.Collections;
using System.Globalization;
using Vantor.Controller.Sound;
using Vantor.Game;
using Vantor.Game.GameResources;
using Vantor.Sys.Guide;

namespace Vantor.Controller.Loading;

/// <summary>Offers newer assets to the player and downloads them. An update that contains code restarts loading.</summary>
public sealed class Loading_HotFix : ILoadingStatus
{
    private const int _downloadNowText = 150111;

    private LoadingStatus2 _LoadingStatu;

    /// <summary>Whether the player wants the update; null until the player has answered.</summary>
    private bool? Confirm_Result;

    /// <summary>Whether another question, such as "Leave the game?", has replaced the question about the update.</summary>
    private bool _isInterrupted;

    public IEnumerator DoLoad()
    {
        _LoadingStatu = LoadingStatus2.Loading_Working;
        var loader = AssetBundleLoader.GetInstance();
        yield return loader.InitUpdate(); // before the check, because it can find that the update doesn't fit
        if (!loader.CheckHotupdate)
        {
            StartMark.Remove();
        }
        else
        {
            MainScript.MarkStart(); // again, because the mark is removed while the player signs in
            OpenConfirmPanel(loader.GetHotUpdateSize);
            while (Confirm_Result == null)
            {
                if (_isInterrupted && !UIMgr.instance.PanelOpened<ConfirmPanel>())
                {
                    OpenConfirmPanel(loader.GetHotUpdateSize);
                }
                yield return null;
            }
            if (Confirm_Result == true)
            {
                yield return loader.HotUpdate();
            }
            ClearCache();
            if (Confirm_Result == true && loader.GetUpdateAssembly)
            {
                MainScript.ReloadSysMgr();
                yield break;
            }
        }
        _LoadingStatu = LoadingStatus2.Loading_Over;
    }

    public LoadingStatus2 GetLoadingStatus() => _LoadingStatu;

    /// <summary>Returns which step this is. <see cref="GetLoadingStatus"/> returns how far it is.</summary>
    public LoadingStatus GetStatus() => LoadingStatus.HotFix;

    /// <summary>Whether this step waits for a server. If that takes long, the player is told so. A download shows its size instead.</summary>
    public bool AsksServer => !IsDownloading;

    /// <summary>Whether a download whose size is known is under way.</summary>
    private bool IsDownloading => Confirm_Result == true && AssetBundleLoader.GetInstance().GetHotUpdateSize > 0;

    public string GetStatusMessage(LoadingStatus2 status)
    {
        var loader = AssetBundleLoader.GetInstance();
        return IsDownloading ? $"{GetLoadSizeStr(loader.GetHotUpdateLoadedSize)} / {GetLoadSizeStr(loader.GetHotUpdateSize)}" : "";
    }

    public int GetLoadingRat()
    {
        var loader = AssetBundleLoader.GetInstance();
        if (_LoadingStatu == LoadingStatus2.Loading_Over)
        {
            return 100;
        }
        return loader.GetHotUpdateSize == 0 ? 0 : (int)Math.Min(100, loader.GetHotUpdateLoadedSize * 100L / loader.GetHotUpdateSize);
    }

    private void OpenConfirmPanel(int size)
    {
        Confirm_Result = null;
        _isInterrupted = false;
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(_downloadNowText).Replace("{0}", GetLoadSizeStr(size)), OnConfirmCallback);
    }

    private void OnConfirmCallback(ConfirmPanel.ConfirmPanelResult answer, object? source, bool isToggled)
    {
        // NONE means that no button was clicked. If the panel is still open, it now shows another question.
        _isInterrupted = answer == ConfirmPanel.ConfirmPanelResult.NONE && UIMgr.instance.PanelOpened<ConfirmPanel>();
        Confirm_Result = _isInterrupted ? null : answer == ConfirmPanel.ConfirmPanelResult.OK;
    }

    /// <summary>Formats a size in bytes as megabytes, at least 0.1.</summary>
    private static string GetLoadSizeStr(int size) => Math.Max(size / 1024f / 1024f, 0.1f).ToString("#0.0", CultureInfo.CurrentCulture) + "M";

    /// <summary>Discards all cached assets and design tables. Objects on the screen keep their pictures.</summary>
    private static void ClearCache()
    {
        AssetBundleLoader.GetInstance().UnloadAll(unloadAllLoadedObjects: false);
        SchemeMgr.singleton.Dispose();
        ResourcesMgr.GetInstance().HighModulusHeroRes = null;
        GameStringMgr.GetInstance().Clear();
        GuideSys.GetInstance().ReadTables();
        SoundController.singleton.Forget();
    }
}
