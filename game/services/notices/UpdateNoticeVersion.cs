namespace Game.Services;

/// <summary>News about an update, as the document from outside has them. Any member may be missing.</summary>
public sealed record UpdateNoticeVersion(List<SingleUpdateData?>? data);

/// <param name="thumbnail_url">Where a picture is. News that come with the game may name a model instead: "model:NAME#COLOUR".</param>
public sealed record SingleUpdateData(string? title_AR, string? title_EN, string? content_AR, string? content_EN, string? thumbnail_url);
