/*
 * Answers HTTP requests on a free local port, for tests that need pictures or bad answers. The
 * constructor finds the port and starts Serve in the background, which hands visits to Answer one
 * after another until Dispose closes the listener. The first part of the path chooses the answer,
 * and IsDown turns its status into 503.
 */
using System.Net;
using System.Net.Sockets;
using SkiaSharp;

namespace TessaSort.Tests.App;

/// <summary>A server on this machine that sends square pictures, as large as their address says: <c>/red/100</c>.</summary>
sealed class PictureServer : IDisposable
{
    readonly HttpListener _listener = new();

    public PictureServer()
    {
        // Port 0 lets the system choose a free port. The probe has to be closed before the
        // listener can take that port, hence the block.
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            Address = $"http://localhost:{((IPEndPoint)probe.LocalEndpoint).Port}";
        }
        _listener.Prefixes.Add($"{Address}/");
        _listener.Start();
        _ = Task.Run(Serve);
    }

    public string Address { get; }

    public int Requests { get; private set; }

    public bool IsDown { get; set; }

    public void Dispose() => _listener.Close();

    async Task Serve()
    {
        while (_listener.IsListening)
        {
            try
            {
                Answer(await _listener.GetContextAsync());
            }
            catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
            {
                // Who asked went away, or the server closes.
            }
        }
    }

    void Answer(HttpListenerContext visit)
    {
        // Counted before anything is decided, so visits that get no answer or a 503 count too.
        Requests++;
        // The path starts with a slash, so "/red/100" gives "", "red" and "100", and the kind
        // stands at index 1.
        string[] parts = visit.Request.Url!.AbsolutePath.Split('/');
        // The response is left open, which keeps the caller waiting until he gives up.
        if (parts[1] == "never")
            return;
        // Other kinds need a whole number as their second part, the side of the square in pixels.
        byte[] answer = parts[1] switch
        {
            "text" => "This is no picture."u8.ToArray(),
            "endless" => new byte[5 << 20],
            _ => Paint(int.Parse(parts[2])),
        };
        visit.Response.StatusCode = IsDown ? 503 : 200;
        visit.Response.Close(answer, willBlock: true);
    }

    static byte[] Paint(int size)
    {
        using var bitmap = new SKBitmap(size, size);
        bitmap.Erase(SKColors.Red);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
