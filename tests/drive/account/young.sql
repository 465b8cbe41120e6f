-- Somebody else in the same world who has just come: one boxer, one pair of gloves, no clan, and of all that opens with a level hardly anything.
delete from records where member = 1 and name not in ('Bag', 'Boxers', 'CoachList', 'HeardLessons', 'LeagueSearch', 'LoginKeys', 'MailAddress', 'ProfileData', 'PushChoices', 'StatData');
delete from records where name in ('SeasonGroups', 'SeasonPoints', 'GloryBook', 'MasterCups', 'ClanBooks');
update records set data = json_remove(data, '$.All[0].Members[#-1]') where name = 'KeptClans';
update records set data = json_set(data, '$.Level', 3, '$.Exp', 40, '$.Score', 80, '$.ClanIdx', 0, '$.Gold', 1200, '$.BonusCash', 30, '$.Stamina', 20, '$.InventoryMaxCount', 100,
  '$.RankerMatchPoint', 0, '$.GloveCost', 0, '$.FriendPoint', 0) where name = 'ProfileData';
update records set data = json_set(data, '$.Items', (select json_group_array(json(value)) from json_each(data, '$.Items') where value ->> 'sn' <= 10),
  '$.Gear', json_array(json_extract(data, '$.Gear[0]'))) where name = 'Bag';
update records set data = json_object('Presets', json_array(json_set(json_extract(data, '$.Presets[0]'), '$.skillpoint', 3, '$.equip_vipid', 0)),
  'Costumes', (select json_group_array(json(value)) from json_each(data, '$.Costumes') where value ->> 'Character_id' = 1001),
  'GearSlots', json('[{"Character_id":1001,"SlotIdx":2,"EquippedGearSN":11,"MainSlot":true}]'),
  'Skills', json('[{"Character_id":1001,"Skill_ID":601},{"Character_id":1001,"Skill_ID":101}]'),
  'SkillSlots', json('[{"Character_id":1001,"SlotIdx":1,"EquippedSkillId":601},{"Character_id":1001,"SlotIdx":2,"EquippedSkillId":101}]')) where name = 'Boxers';
update records set data = json_set(data, '$.Coaches', json_array(json_set(json_extract(data, '$.Coaches[0]'), '$.CurrentLevel', 1, '$.currentTrainingID', 0))) where name = 'CoachList';
update records set data = (select json_group_object(key, json_set(value, '$.STAT_LEVEL', 1)) from json_each(data)) where name = 'StatData';
