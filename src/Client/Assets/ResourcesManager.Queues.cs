using System.Collections;

namespace Vantor.ABManager;

/// <content>The part for work that can wait. Assets are loaded one after the other, and only some objects are created per frame.</content>
public sealed partial class ResourcesManager
{
    private readonly List<LoadRequest> m_request_seq = [];
    private readonly Queue<InstantiateAsyncRequest> m_instantiateAsyncRequestSeq = [];
    private bool m_isLoading;

    /// <summary>Called with the asset, or with null if it could not be loaded.</summary>
    public delegate void CallBackDelegate(EngineObject? asset);

    /// <summary>Called with the new object, or with null if there is none, and with the caller's parameter.</summary>
    public delegate void InstantiateAsyncObjectAsParamCallBackHandler(SceneObject? newObject, object? param);

    /// <summary>Whether the next frame loads all requested assets, however long that takes. Nothing sets this yet.</summary>
    public bool executeAllAsyncRequestNow { get; set; }

    /// <summary>Largest number of queued objects that are created per frame, minus 1.</summary>
    public int instatiateMaxCountPeFrame { get; set; } = 10;

    /// <summary>Loads an asset and calls back once, immediately if this class has already loaded the asset.</summary>
    public void LoadAsync(AssetInfo assetInfo, CallBackDelegate? callback)
    {
        if (assetInfo.AssetObject != null && m_resource_dict.ContainsKey(assetInfo.path))
        {
            callback?.Invoke(GetSharedAsset(assetInfo));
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

    /// <summary>Creates an object as soon as its asset is loaded.</summary>
    public void InstantiateAsync(AssetInfo assetInfo, InstantiateAsyncObjectAsParamCallBackHandler? callback, object? param) =>
        LoadAsync(assetInfo, asset => callback?.Invoke(asset == null ? null : Instantiate(assetInfo), param));

    /// <summary>Creates an object through a queue, from which only some are taken per frame. The callback receives null if the object can't be created.</summary>
    public void InstantiateAsyncSlowly(AssetInfo assetInfo, InstantiateAsyncObjectAsParamCallBackHandler? call_back, object? call_back_param) =>
        LoadAsync(assetInfo, _ =>
        {
            if (call_back != null)
            {
                m_instantiateAsyncRequestSeq.Enqueue(new InstantiateAsyncRequest(call_back, assetInfo, call_back_param));
            }
        });

    /// <summary>Drops all requests that are still waiting, without calling their callbacks. Also forgets which assets were loaded.</summary>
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
        for (var count = 0; count <= instatiateMaxCountPeFrame && m_instantiateAsyncRequestSeq.TryDequeue(out var request); count++)
        {
            request.callback(Instantiate(request.assetInfo), request.callbackParam);
        }
    }

    private IEnumerator DoLoadNext()
    {
        var request = m_request_seq[0];
        var asset = request.AssetInfo; // request.AssetInfo can change while the asset is loading
        try
        {
            if (asset.AssetObject == null)
            {
                yield return AssetBundleLoader.GetInstance().AsyncLoadAsset(asset);
            }
            if (m_request_seq.Remove(request)) // otherwise the request has been dropped
            {
                AnswerRequest(request, asset, "DoLoadNext - Asset Path = ");
            }
        }
        finally
        {
            m_isLoading = false;
        }
    }

    private void DoLoadAllNow()
    {
        while (m_request_seq.Count > 0) // callbacks can add requests, even for the same asset
        {
            var request = m_request_seq[0];
            m_request_seq.RemoveAt(0);
            AssetBundleLoader.GetInstance().SyncLoadAsset(request.AssetInfo);
            AnswerRequest(request, request.AssetInfo, "DoLoadAllNow - Asset Path : ");
        }
    }

    /// <summary>Calls back with the asset. An error in the callback is only logged.</summary>
    private void AnswerRequest(LoadRequest request, AssetInfo asset, string logPrefix)
    {
        try
        {
            var loaded = GetSharedAsset(asset);
            request.CallBack?.Invoke(loaded);
        }
        catch (Exception error)
        {
            Log.Error(error, $"ResourcesManager - {logPrefix}{asset.path}");
        }
    }

    private sealed class LoadRequest(AssetInfo assetInfo)
    {
        /// <summary>The asset as given by the latest caller.</summary>
        public AssetInfo AssetInfo { get; set; } = assetInfo;

        public CallBackDelegate? CallBack { get; set; }
    }

    private readonly record struct InstantiateAsyncRequest(InstantiateAsyncObjectAsParamCallBackHandler callback, AssetInfo assetInfo, object? callbackParam);
}
