using System.Collections;

namespace Vantor.ABManager;

/// <summary>
/// What can wait: assets are loaded one after the other, and the objects made from them come a few a frame.
/// </summary>
public sealed partial class ResourcesManager
{
    private readonly List<LoadRequest> m_request_seq = [];
    private readonly Queue<InstantiateAsyncRequest> m_instantiateAsyncRequestSeq = [];
    private bool m_isLoading;

    /// <summary>Gets the asset, or null.</summary>
    public delegate void CallBackDelegate(EngineObject? asset);

    /// <summary>Gets the object, or null, and what the caller gave along.</summary>
    public delegate void InstantiateAsyncObjectAsParamCallBackHandler(SceneObject? made, object? param);

    /// <summary>The next frame serves all that waits, however long that takes.</summary>
    public bool executeAllAsyncRequestNow { get; set; }

    /// <summary>One more than this many waiting objects are made in a frame.</summary>
    public int instatiateMaxCountPeFrame { get; set; } = 10;

    /// <summary>Calls back once: now if the asset is there, or in a later frame. Requests for one asset are served together.</summary>
    public void LoadAsync(AssetInfo assetInfo, CallBackDelegate? callback)
    {
        if (assetInfo.AssetObject != null && m_resource_dict.ContainsKey(assetInfo.path))
        {
            callback?.Invoke(Register(assetInfo));
            return;
        }
        foreach (var request in m_request_seq)
        {
            if (request.AssetInfo.path == assetInfo.path)
            {
                request.AssetInfo = assetInfo;
                request.CallBack += callback;
                return;
            }
        }
        m_request_seq.Add(new LoadRequest(assetInfo) { CallBack = callback });
    }

    /// <summary>Makes the object as soon as its asset is loaded.</summary>
    public void InstantiateAsync(AssetInfo assetInfo, InstantiateAsyncObjectAsParamCallBackHandler? callback, object? param) =>
        LoadAsync(assetInfo, asset => callback?.Invoke(asset == null ? null : Instantiate(assetInfo), param));

    /// <summary>Makes the object when there is time for it; null if that fails.</summary>
    public void InstantiateAsyncSlowly(AssetInfo assetInfo, InstantiateAsyncObjectAsParamCallBackHandler? call_back, object? call_back_param) =>
        LoadAsync(assetInfo, _ =>
        {
            if (call_back != null)
            {
                m_instantiateAsyncRequestSeq.Enqueue(new InstantiateAsyncRequest(call_back, assetInfo, call_back_param));
            }
        });

    /// <summary>Drops what is still waiting to be loaded or made; nobody is called back.</summary>
    public void ClearTask()
    {
        m_instantiateAsyncRequestSeq.Clear();
        m_resource_dict.Clear();
        m_request_seq.Clear();
    }

    protected override void LateFrame()
    {
        if (!m_isLoading && m_request_seq.Count > 0)
        {
            if (executeAllAsyncRequestNow)
            {
                executeAllAsyncRequestNow = false;
                DoLoadAllNow();
            }
            else
            {
                m_isLoading = true;
                StartRoutine(DoLoadNext());
            }
        }
        for (var made = 0; made <= instatiateMaxCountPeFrame && m_instantiateAsyncRequestSeq.TryDequeue(out var request); made++)
        {
            request.callback(Instantiate(request.assetInfo), request.callbackParam);
        }
    }

    private IEnumerator DoLoadNext()
    {
        var request = m_request_seq[0];
        var asset = request.AssetInfo; // another one may take its place meanwhile
        try
        {
            if (asset.AssetObject == null)
            {
                yield return AssetBundleLoader.GetInstance().AsyncLoadAsset(asset);
            }
            if (m_request_seq.Remove(request)) // else nobody waits any more
            {
                Serve(request, asset, "DoLoadNext - Asset Path = ");
            }
        }
        finally
        {
            m_isLoading = false;
        }
    }

    private void DoLoadAllNow()
    {
        while (m_request_seq.Count > 0) // callbacks may add more, also for an asset that has been served
        {
            var request = m_request_seq[0];
            m_request_seq.RemoveAt(0);
            AssetBundleLoader.GetInstance().SyncLoadAsset(request.AssetInfo);
            Serve(request, request.AssetInfo, "DoLoadAllNow - Asset Path : ");
        }
    }

    private void Serve(LoadRequest request, AssetInfo asset, string step)
    {
        try
        {
            var loaded = Register(asset);
            request.CallBack?.Invoke(loaded);
        }
        catch (Exception error)
        {
            Log.Error(error, $"ResourcesManager - {step}{asset.path}");
        }
    }

    private sealed class LoadRequest(AssetInfo assetInfo)
    {
        /// <summary>That of the latest who asked.</summary>
        public AssetInfo AssetInfo { get; set; } = assetInfo;

        public CallBackDelegate? CallBack { get; set; }
    }

    private readonly record struct InstantiateAsyncRequest(InstantiateAsyncObjectAsParamCallBackHandler callback, AssetInfo assetInfo, object? callbackParam);
}
