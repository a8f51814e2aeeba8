/*
 * Sends a GET or POST and turns the answer into a TavroXML. GetXml cancels the request before it,
 * starts Fetch as a task and hands this to the routine IERetrieve, which waits for its end, parses
 * the text into _root and runs the callback. Callers read the outcome through GetRootXML, which is
 * null while a request runs and after one that failed.
 */
using System.Net.Http.Headers;
using System.Text;
using System.Xml;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>
/// Fetches a document, one at a time. The callback runs once for each request that was not replaced, whether it came or not. Whoever works on the game reads in
/// the log all that is sent and answered, so send no password this way.
/// </summary>
public sealed class TavroWWWXML : TavroBehaviour
{
    private static readonly HttpClient _client = new();
    private readonly Routine _retrieving = new();
    private CancellationTokenSource? _request;
    private string _lastFile = "";
    private TavroXML? _root;

    public void GetXml(string url, string sFile, string parameter, string sPostHeader, Action? xmlDoneCallback)
    {
        // Comes first because _request is overwritten below, and the older token could then no
        // longer be cancelled.
        Cancel();
        _lastFile = sFile;
        _root = null;
        _request = new CancellationTokenSource();
        // Only spaces are escaped here, so the caller must have escaped other reserved characters
        // in a value, such as '&'.
        string address = $"{url}{sFile}?{parameter.Replace(" ", "%20", StringComparison.Ordinal)}";
        Log.Info($"[WWW_XML] GetXml : url={address}");
        if (sPostHeader.Length > 0)
            Log.Info(sPostHeader);
        _retrieving.Start(IERetrieve(Fetch(address, sPostHeader, _request.Token), xmlDoneCallback), this, Phase.RealTime);
    }

    /// <summary>Null until one has come.</summary>
    public TavroXML? GetRootXML() => _root;

    public string GetLastURL() => _lastFile;

    protected override void OnDestroy() => Cancel();

    private static async Task<string> Fetch(string address, string post, CancellationToken cancel)
    {
        // An empty post text makes it a GET; any other is sent as the body of a POST.
        using var request = new HttpRequestMessage(post.Length == 0 ? HttpMethod.Get : HttpMethod.Post, address);
        if (post.Length > 0)
            request.Content = new StringContent(post, Encoding.UTF8, new MediaTypeHeaderValue("text/json"));
        using var response = await _client.SendAsync(request, cancel);
        // Makes an error status a failed task, so that an error page is not parsed as the
        // document.
        response.EnsureSuccessStatusCode();
        return await response.Content.ReadAsStringAsync(cancel);
    }

    private void Cancel()
    {
        _request?.Cancel();
        _request?.Dispose();
        _request = null;
    }

    private IEnumerator<Wait> IERetrieve(Task<string> answer, Action? done)
    {
        Log.Info($"[WWW_XML] Retrieving Data : {_lastFile}");
        yield return Wait.Until(() => answer.IsCompleted);
        Log.Info($"[WWW_XML] Retrieving Data : Done bError={!answer.IsCompletedSuccessfully}");
        try
        {
            // The task wraps its error in an AggregateException, hence the inner one. A cancelled
            // task has no exception and did not succeed, so it passes both branches and _root
            // stays null.
            if (answer.Exception?.InnerException is { } error)
                Log.Info($"[WWW_XML] RetrievingData : Fail->{error.Message}");
            else if (answer.IsCompletedSuccessfully)
            {
                Log.Info(answer.Result);
                _root = answer.Result.Length > 0 ? new TavroXML(answer.Result) : null;
                Log.Info($"[WWW_XML] RetrievingData : {_lastFile} Completed Successfully");
            }
        }
        catch (XmlException error)
        {
            Log.Error($"[WWW_XML] '{_lastFile}' is no document: {error.Message}");
        }
        // Stands behind the try so that it also runs after a failed request or a malformed
        // document.
        done?.Invoke();
    }
}
