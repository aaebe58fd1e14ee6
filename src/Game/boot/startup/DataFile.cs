namespace kwb;

/// <summary>One served table: its name, the step that it completes, and how it is read into the game.</summary>
/// <param name="Loader">Its name in the log's timings.</param>
internal abstract record DataFile(string Loader, string Name, LOADING_STEP Step)
{
    /// <summary>Where the server has it from, for messages.</summary>
    public string Source => Step == LOADING_STEP.LANGUAGE ? "content/text" : $"content/data/{Name}.json";

    /// <summary>Reads the kept copy on a worker, so that <see cref="ReadText"/> finds it done.</summary>
    public abstract void ReadAhead();

    public abstract void ReadText(string json);

    /// <summary>Hands <paramref name="arrived"/> the action that reads the downloaded table.</summary>
    public abstract void Download(ConfigData listed, Action<Action> arrived, Action fail);
}

/// <inheritdoc/>
internal sealed record DataFile<T>(string Loader, string Name, LOADING_STEP Step, Action<T> Reader)
    : DataFile(Loader, Name, Step)
    where T : class
{
    private (string Json, Task<T?> Record)? ahead;

    public override void ReadAhead()
    {
        if (DataFileCache.Peek(Name) is { } json)
            ahead = (json, Task.Run(() => WireJson.Read<T>(json)));
    }

    public override void ReadText(string json)
    {
        // The game changes its records, so one that was read ahead serves once.
        var record = ahead is { } early && early.Json == json ? early.Record : null;
        ahead = null;
        Reader(
            (record is null ? WireJson.Read<T>(json) : record.GetAwaiter().GetResult())
                ?? throw new InvalidDataException("The file is empty.")
        );
    }

    public override void Download(ConfigData listed, Action<Action> arrived, Action fail) =>
        Protocol_Set.Protocol_GetGameConfig_Request<T>(
            listed,
            record => arrived(() => Reader(record)),
            fail,
            () => arrived(() => throw new InvalidDataException("The file has the wrong shape."))
        );
}
